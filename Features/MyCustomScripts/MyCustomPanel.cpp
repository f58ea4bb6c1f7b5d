/*
 * Shows or hides the panel and keeps IsOpen in step with it.
 */
#include "Features/MyCustomScripts/MyCustomPanel.h"

void MyCustomPanel::OpenPanel()
{
    setVisible(true);
    IsOpen = true;
}

void MyCustomPanel::ClosePanel()
{
    setVisible(false);
    IsOpen = false;
}
