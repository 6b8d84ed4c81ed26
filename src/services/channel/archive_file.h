// The copy of the profile that the channel of this machine keeps: one file in a folder that the player may carry to another
// machine, or let his own cloud do so.
#pragma once
#include <string>

class ArchiveFile {
public:
    static std::string Folder();  // what TAVRIN_ARCHIVE names, else "Tavrin" among the player's documents
    static bool IsElsewhere();
    static void Write(const std::string& versionAndArchive);  // "1_{...}"; throws when the folder takes nothing
    static std::string Read();    // { "version": ..., "gameArchive": ... }; the archive is "0" when there is none
    static void Delete();
};
