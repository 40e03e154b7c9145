/*
 * Runs the content checks one after another over a single content folder and joins their findings
 * in that order. Checks that need running game objects share one platform, which Open fills with
 * the built-in types, the authored content and the sounds built into the output folder. Checks of
 * rules work on the definitions read from the same folder. An empty list means that no check found
 * anything.
 */
using Fennow.ContentBuilder.Definitions;
using Fennow.ContentBuilder.Definitions.Rules;
using Fennow.Engine;
using Fennow.Engine.Animation;
using Fennow.Engine.Assets;
using Fennow.Engine.Localisation;
using Fennow.Engine.Templates;
using Fennow.Engine.World;
using Fennow.Game.StartUp;

namespace Fennow.ContentBuilder.Checks;

/// <summary>Reads the whole content folder as the game does and tells everything that is wrong in it.</summary>
public static class ContentCheck
{
    /// <param name="output">Where the sprites and sounds of this content have been built.</param>
    public static IReadOnlyList<Finding> Run(string content, string output)
    {
        var folder = new FolderSource(content);
        var platform = Open(folder, output);
        var definitions = DefinitionSet.Read(folder);
        return
        [
            .. TemplateCheck.Run(platform),
            .. AnimationCheck.Run(platform),
            .. WorldCheck.Run(platform),
            .. ScreenCheck.Run(platform),
            .. platform.Assets.Sources.SelectMany(TextCheck.Run),
            .. SoundCheck.Run(platform),
            .. TermCheck.Run(platform, [.. Files(content, "config", "*.json"), .. Files(content, "../src/Game", "*.cs")]),
            .. new AssetRules(platform).Check(definitions),
            .. AiCheck.Run(folder, definitions),
            .. TrainingCheck.Run(folder, definitions),
            .. new TutorialCheck(platform, folder, definitions).Run(),
        ];
    }

    /// <summary>A platform that knows everything that the content can name.</summary>
    internal static Platform Open(IContentSource content, string output)
    {
        var platform = new Platform(new ManualClock(), new Device { ContentFolder = output });
        BuiltIn.AddTo(platform);
        platform.Assets.Add(content);
        platform.Assets.Add(new BuiltSounds(output));
        return platform;
    }

    /// <summary>
    /// The pattern is searched in all subfolders, and the names stay relative to the content
    /// folder, even for a folder beside it: a class found through "../src/Game" is reported as
    /// ../src/Game/X.cs. A folder that does not exist throws.
    /// </summary>
    private static IEnumerable<(string Name, string Text)> Files(string content, string folder, string pattern) =>
        Directory.EnumerateFiles(Path.Combine(content, folder), pattern, SearchOption.AllDirectories)
            .Select(file => (Path.GetRelativePath(content, file), File.ReadAllText(file)));
}
