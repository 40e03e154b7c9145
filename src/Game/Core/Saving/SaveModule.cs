/*
 * Keeps one SaveHandle per id, each on a folder of that id's name below the save folder.
 * Initialization has to set the save folder before the first handle is asked for, because a handle
 * keeps the path it was built with. The global files are a folder like the others, under an id of
 * their own.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Core.Saving;

/// <summary>Hands out a folder of the save folder for each <see cref="SaveId"/>.</summary>
public sealed class SaveModule : BaseModule, ISaveModule
{
    private readonly Dictionary<SaveId, SaveHandle> saveHandleById = [];
    private readonly SaveId globalSaveId = new("global");
    private string saveDirectory = "";

    public override string Id => nameof(ISaveModule);

    public override long InitTimeout => -1;

    public ISaveHandle GetSubSaveHandle(SaveId saveId)
    {
        if (!saveHandleById.TryGetValue(saveId, out var handle))
        {
            handle = new SaveHandle(FolderOf(saveId));
            saveHandleById.Add(saveId, handle);
        }

        return handle;
    }

    /// <summary>
    /// The handle stays in the dictionary. It goes on working because SaveFile.Write creates the
    /// folder again and reading or deleting copes with a missing one.
    /// </summary>
    public void Delete(SaveId saveId)
    {
        var folder = FolderOf(saveId);
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    public ISaveHandle GetGlobalSaveHandle() => GetSubSaveHandle(globalSaveId);

    public override void Dispose()
    {
        saveHandleById.Clear();
        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal()
    {
        saveDirectory = Path.Combine(GameEngine.Platform.Device.PersistentFolder, "Save");
        yield return null;
    }

    private string FolderOf(SaveId saveId) => Path.Combine(saveDirectory, saveId.ToString());
}
