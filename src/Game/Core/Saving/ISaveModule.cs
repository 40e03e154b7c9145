using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Core.Saving;

/// <summary>Keeps the files of this player on this machine.</summary>
public interface ISaveModule
{
    /// <summary>Gives the same handle for the same id; its folder is there afterwards.</summary>
    ISaveHandle GetSubSaveHandle(SaveId saveId);

    /// <summary>Deletes the folder with everything in it; its handle goes on working.</summary>
    void Delete(SaveId saveId);

    /// <summary>Where the game's own files are.</summary>
    ISaveHandle GetGlobalSaveHandle();
}
