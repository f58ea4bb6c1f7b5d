#pragma once

#include <csignal>
#include <sys/resource.h>

/// Simulates a full disk: while this object exists, the process can't write to any file.
class FullDisk {
public:
    FullDisk()
    {
        getrlimit(RLIMIT_FSIZE, &_usual);
        std::signal(SIGXFSZ, SIG_IGN);
        const rlimit full{0, _usual.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &_usual); }
    Q_DISABLE_COPY_MOVE(FullDisk)

private:
    rlimit _usual{};
};
