using Fennow.Engine.Assets;

namespace Fennow.Engine.World;

/// <summary>Gives out the models of figures by their id. Each is made once.</summary>
public sealed class FigureLibrary(AssetStore assets, Log log)
{
    public const string Folder = "figures/";
    internal const string RigFolder = Folder + "clips/";

    private readonly Dictionary<string, FigureModel> models = [];

    /// <summary>Of all figures that there are.</summary>
    public IEnumerable<string> Ids => assets.Paths
        .Where(static path => path.StartsWith(Folder, StringComparison.Ordinal) && !path.StartsWith(RigFolder, StringComparison.Ordinal))
        .Where(static path => Path.GetExtension(path) == ".json")
        .Select(static path => Path.GetFileNameWithoutExtension(path));

    /// <summary>Null when it is missing or faulty; the log tells why.</summary>
    public FigureModel? Find(string id)
    {
        if (models.TryGetValue(id, out var known))
        {
            return known;
        }

        if (Read(id) is not { } file)
        {
            log.Error($"There is no figure \"{id}\", or none that it can be made from.");
            return null;
        }

        var rig = RigOf(file);
        if (FigureFaults.Of(file, file, rig).Concat(FigureFaults.Of(rig ?? [])).FirstOrDefault() is { } fault)
        {
            log.Error($"The figure \"{id}\" cannot be built: {fault.Place}: {fault.Problem}");
            return null;
        }

        return models[id] = new FigureModel(file, rig ?? []);
    }

    /// <summary>Begins to build the mesh of who will be seen large.</summary>
    public void Prepare(string id) => Find(id)?.FinestMesh();

    /// <summary>With all that it takes over; null when one of them is missing or they go round in a circle.</summary>
    internal FigureFile? Read(string id, HashSet<string>? heirs = null)
    {
        heirs ??= [];
        var file = heirs.Add(id) ? assets.Find<FigureFile>(Folder + id) : null;
        return file?.From is not { } from ? file : Read(from, heirs) is { } basis ? file.Over(basis) : null;
    }

    internal Dictionary<string, ClipFile>? RigOf(FigureFile file) => file.Rig is null ? null : assets.Find<Dictionary<string, ClipFile>>(RigFolder + file.Rig);
}
