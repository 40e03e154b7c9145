using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.Tasks;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Sample.Screen;

namespace Fennow.Game.Samples;

/// <summary>
/// The screens that <c>./play --screen NAME</c> opens by themselves, with sample data. Each is a procedure that builds
/// its screen and ends when there is all to see; the screen stays.
/// </summary>
public static class SampleScreens
{
    private static readonly SortedDictionary<string, Func<Platform, IEnumerator>> All = new(StringComparer.Ordinal)
    {
        ["board"] = BoardSampleView.Show,
        ["cards"] = CardGallery.Show,
        ["figures"] = static platform => FigureGallery.Show(platform),
        ["figures-board"] = static platform => FigureGallery.Show(platform, "boardTab"),
        ["figures-hirelings"] = static platform => FigureGallery.Show(platform, "hirelingsTab"),
        ["figures-night"] = static platform => FigureGallery.Show(platform, "night", "boardTab"),
        ["gallery"] = Gallery.Show,
        ["gallery-dialog"] = static platform => Gallery.Show(platform, "dialogButton"),
        ["gallery-lists"] = static platform => Gallery.Show(platform, "listsTab"),
        ["gallery-pictures"] = static platform => Gallery.Show(platform, "picturesTab"),
        ["title"] = TitleSample.Show,
    };

    public static IReadOnlyCollection<string> Names => All.Keys;

    /// <param name="platform">One that has what is <see cref="BuiltIn"/> and nothing else yet.</param>
    public static FrameTask Open(Platform platform, string name)
    {
        platform.MakeCurrent();
        platform.Assets.Add(new FolderSource(Installation.AuthoredContent));
        return platform.Tasks.Start(All[name](platform));
    }
}
