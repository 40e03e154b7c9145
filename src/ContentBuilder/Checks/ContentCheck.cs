using Fennow.Engine;
using Fennow.Engine.Animation;
using Fennow.Engine.Assets;
using Fennow.Engine.Localisation;
using Fennow.Engine.Templates;
using Fennow.Engine.World;
using Fennow.Game.Core;

namespace Fennow.ContentBuilder.Checks;

/// <summary>Reads the whole content folder as the game does and tells everything that is wrong in it.</summary>
public static class ContentCheck
{
    public static IReadOnlyList<Engine.Assets.Finding> Run(string content)
    {
        var platform = new Platform(new ManualClock());
        BuiltIn.AddTo(platform);
        var folder = new FolderSource(content);
        platform.Assets.Add(folder);
        return
        [
            .. TemplateCheck.Run(platform),
            .. AnimationCheck.Run(platform),
            .. WorldCheck.Run(platform),
            .. ScreenCheck.Run(platform),
            .. TextCheck.Run(folder),
            .. TermCheck.Run(platform, [.. Files(content, "config", "*.json"), .. Files(content, "../src/Game", "*.cs")]),
        ];
    }

    private static IEnumerable<(string Name, string Text)> Files(string content, string folder, string pattern) =>
        Directory.EnumerateFiles(Path.Combine(content, folder), pattern, SearchOption.AllDirectories)
            .Select(file => (Path.GetRelativePath(content, file), File.ReadAllText(file)));
}
