using System.Collections;
using System.Collections.Immutable;
using Fennow.Engine;
using Fennow.Engine.Animation;
using Fennow.Engine.UI;

namespace Fennow.Game.Samples;

/// <summary>
/// Every widget of the theme in every state. Pages, tabs and dialog are content files; this adds only what a player or
/// a server would: a pointer on some of the buttons, the rows of the long list, the back key.
/// </summary>
internal static class Gallery
{
    private const int RowCount = 500;

    private static readonly ImmutableArray<string> players = ["Rodezuzu", "Vorira", "Veredaro", "Dudi Zodar", "Zora", "Zirovovi Riroz", "Мирослава"];

    public static IEnumerator Show(Platform platform) => Show(platform, clicked: null);

    /// <param name="clicked">The name of the tab or button that leads on from the first page.</param>
    public static IEnumerator Show(Platform platform, string? clicked)
    {
        platform.Scenes.Load("screens/samples/gallery/Gallery");
        var gallery = platform.Scenes.FindAll<Animator>().Single();
        var pointer = platform.Interface.Pointer;
        foreach (var control in platform.Scenes.FindAll<Control>().Where(static control => control.Object.Tag is "hovered" or "pressed"))
        {
            pointer.Send(control.Object, control.Object.Tag == "hovered" ? PointerEventKind.Enter : PointerEventKind.Down);
        }

        gallery.Object.GetInChildren<LoopList>(includeInactive: true)?.Show([.. Enumerable.Range(0, RowCount).Select(Ranked)]);
        gallery.StartTask(CloseDialogOnBack(gallery));
        yield return null;
        if (gallery.Object.Find(clicked ?? "") is { } target)
        {
            pointer.Click(target);
        }
    }

    private static GalleryRow.Entry Ranked(int place) => new($"{place + 1}", players[place % players.Length], $"{4200 - (place * 7)}");

    private static IEnumerator CloseDialogOnBack(Animator gallery)
    {
        while (true)
        {
            if (gallery.Platform.Interface.Focus.IsBackPressed && gallery.State?.Name == "Dialog")
            {
                gallery.SetTrigger("Closing");
            }

            yield return null;
        }
    }
}
