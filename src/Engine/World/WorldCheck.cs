/*
 * Checks the content without stopping at the first fault and gathers what it finds as a list of
 * findings with file, line and remedy. Run sorts the JSON files by folder and hands each kind to
 * its own rules through the local Check, which turns faults into findings. Figures and scenes are
 * judged twice over: as written, and whole, with what they take from other files.
 * MissingInTemplates then adds the templates that name a figure or scene without a file.
 */
using System.Collections.Immutable;
using Fennow.Engine.Assets;
using Fennow.Engine.Templates;
using static Fennow.Engine.World.Fault;

namespace Fennow.Engine.World;

/// <summary>Reads every figure, rig and scene of the content and tells what could not be built or would leave the game waiting.</summary>
public static class WorldCheck
{
    private const string Ending = ".json";

    /// <summary>What every unit answers to, each with the mark that the game waits for.</summary>
    private static readonly ImmutableArray<(string Clip, string? Mark)> unitClips =
    [
        ("idle", null), ("walk", null), ("fly", null), ("win", null), ("land", "ground"), ("attack", "swing"), ("attack", "hit"),
        ("shoot", "shot"), ("cast", "cast"), ("hurt", "hurt"), ("death", "gone"), ("spawn", "ground"),
    ];

    /// <summary>
    /// The single words of an anchor; a compound such as "left-front" is split at the hyphen before
    /// it is looked up here.
    /// </summary>
    private static readonly ImmutableArray<string> anchors = ["centre", "left", "right", "front", "back"];

    public static IReadOnlyList<Finding> Run(Platform platform)
    {
        List<Finding> findings = [];
        var figures = platform.World.Figures;
        HashSet<string> ids = [.. figures.Ids];
        // Reads one file as T, with the reader adding its own findings to the same list. If
        // nothing can be read, the rules are skipped. They yield null for what is in order, which
        // OfType drops, and the text is kept to find the line of a fault's place.
        void Check<T>(string file, Func<T, string, IEnumerable<Fault?>> faultsOf)
            where T : class
        {
            var text = platform.Assets.Read(file) ?? [];
            if (platform.AssetReader.Read<T>(text, file, findings) is { } own)
            {
                findings.AddRange(faultsOf(own, Path.GetFileNameWithoutExtension(file)).OfType<Fault>()
                    .Select(fault => new Finding(file, platform.AssetReader.LineOf<T>(text, fault.Place), fault.Place, fault.Problem, fault.Remedy)));
            }
        }

        foreach (var file in platform.Assets.Paths.Where(static path => path.EndsWith(Ending, StringComparison.Ordinal)))
        {
            // The rigs are asked for first, so a path that begins with both folders counts as a
            // rig and not as a figure.
            if (file.StartsWith(FigureLibrary.RigFolder, StringComparison.Ordinal))
            {
                Check<Dictionary<string, ClipFile>>(file, static (rig, _) => FigureFaults.Of(rig));
            }
            else if (file.StartsWith(FigureLibrary.Folder, StringComparison.Ordinal))
            {
                Check<FigureFile>(file, (own, id) => [NameFault(own.Id, id), .. FaultsOf(own, figures.Read(id), figures)]);
            }
            else if (file.StartsWith(SceneryFile.Folder, StringComparison.Ordinal))
            {
                Check<SceneryFile>(file, (own, id) => FaultsOf(own, SceneryFile.Read(platform.Assets, id), ids));
            }
        }

        return [.. findings, .. MissingInTemplates(platform.Assets)];
    }

    /// <summary>
    /// The element and its attribute decide the folder, and other pairs drop out as null. A Scenery
    /// with the scene "meadow" is looked up as scenes/meadow.json.
    /// </summary>
    private static IEnumerable<Finding> MissingInTemplates(AssetStore assets) =>
        from file in assets.Paths
        where file.EndsWith(Template.FileEnding, StringComparison.Ordinal) && file != Theme.File
        // What is wrong with the markup itself is told by the check of templates.
        from node in TemplateReader.Read(assets.Read(file) ?? [], file, [])?.Root.All() ?? []
        from attribute in node.Attributes
        let folder = (node.Name, attribute.Name) switch
        {
            (nameof(Figure), "model") => FigureLibrary.Folder,
            (nameof(Scenery), "scene") => SceneryFile.Folder,
            _ => null,
        }
        where folder is not null && assets.Read(folder + attribute.Text + Ending) is null
        select attribute.Fault("There is no such file.", $"Name a file of {folder}.");

    /// <summary>
    /// The comparison is exact, so a difference in case alone is a fault too.
    /// </summary>
    private static Fault? NameFault(string written, string id) => Unless(written == id, "id", "It is not the name of the file.", $"Write \"{id}\".");

    private static Fault Orphan() => new("from", "That file is missing, or leads back to this one.", "Name another file of this folder.");

    private static IEnumerable<Fault?> FaultsOf(FigureFile own, FigureFile? whole, FigureLibrary figures)
    {
        if (whole is null)
        {
            return [Orphan()];
        }

        var rig = figures.RigOf(whole);
        // For a rig with an "attack" clip the wanted clips are checked as well. The figure's Clips
        // may rename them: if "attack" leads to "slash", it is the rig's "slash" that must exist
        // and carry both "swing" and "hit". Without such an entry the wanted name itself is looked
        // up.
        var faults = FigureFaults.Of(whole, own, rig);
        // What can attack is a unit.
        return rig?.ContainsKey("attack") != true ? faults : faults.Concat(unitClips.Select(wanted => Unless(
            rig.GetValueOrDefault(whole.Clips.GetValueOrDefault(wanted.Clip, wanted.Clip)) is { } clip && (wanted.Mark is null || clip.Marks.ContainsKey(wanted.Mark)),
            $"clips.{wanted.Clip}",
            wanted.Mark is null ? "Every unit needs this clip." : $"Every unit needs this clip, with the mark \"{wanted.Mark}\".",
            "Choose another clip of the rig for it.")));
    }

    /// <summary>
    /// Missing blocks are judged on the whole scene, since they may be taken over. Figures are
    /// judged only in the blocks that this file writes itself, so a wrong name is reported where it
    /// stands and not again for the scenes that build on it.
    /// </summary>
    private static IEnumerable<Fault?> FaultsOf(SceneryFile own, SceneryFile? whole, HashSet<string> figures)
    {
        if (whole is null)
        {
            return [Orphan()];
        }

        Fault? Figure(string place, string id) => Unless(figures.Contains(id), place, $"There is no figure \"{id}\".", $"Name a file of {FigureLibrary.Folder}.");
        // Gives a fault for an unknown name at its own place, such as "board.tiles[2]", and one
        // for an empty list.
        IEnumerable<Fault?> Choice(string place, string[] ids) =>
            ids.Select((id, i) => Figure($"{place}[{i}]", id)).Append(Unless(ids.Length > 0, place, "There is nothing to choose from.", "Name a figure."));
        // Bridges and reeds matter only with a river, which is looked up in the whole scene
        // because the terrain may come from another file than the board.
        IEnumerable<Fault?> Board(BoardLook board) =>
        [
            .. Choice("board.tiles", board.Tiles),
            .. whole.Terrain?.River is null ? [] : Choice("board.bridges", board.Bridges).Append(Figure("board.reeds", board.Reeds)),
            .. board.Decor.SelectMany((decor, i) => Choice($"board.decor[{i}].figures", decor.Figures)),
            .. board.Marks.Select(mark => Figure($"board.marks.{mark.Key}", mark.Value)),
            Figure("board.footprint", board.Footprint),
            Figure("board.rim", board.Rim),
            Figure("board.corner", board.Corner),
        ];

        // An empty place stands for the file as a whole. Three colours are asked for because
        // Terrain picks them by the indices 0 to 2.
        return
        [
            Unless(whole is { Board: not null, Terrain: not null, Day: not null, Night: not null }, "", "A block is missing.", "Give it board, terrain, day and night, or a scene to take them from."),
            Unless(own.Terrain is null or { Colours.Length: 3 }, "terrain.colours", "The ground is mixed of three colours.", "Write three."),
            .. own.Board is null ? [] : Board(own.Board),
            .. (own.Scatter ?? []).SelectMany((scatter, i) => Choice($"scatter[{i}].figures", scatter.Figures)),
            .. (own.Props ?? []).SelectMany((prop, i) => new[]
            {
                Figure($"props[{i}].figure", prop.Figure),
                Unless(prop.Anchor.Split('-').All(anchors.Contains), $"props[{i}].anchor", "There is no such anchor.", "Write \"centre\", \"back\", \"left-front\" and so on."),
            }),
        ];
    }
}
