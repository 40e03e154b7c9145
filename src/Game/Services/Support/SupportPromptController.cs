using System.Collections;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Services.Support;

/// <summary>Who takes the messages, which questions are answered, and which of the two pages is open at first.</summary>
public sealed record SupportPromptControllerInfo(SupportDesk Desk, IReadOnlyList<FaqEntry> Entries, bool StartsWithMessage) : IScreenControllerInfo;

/// <summary>The help form. A message stays in its field until the desk has it.</summary>
public sealed class SupportPromptController : ScreenController<SupportPromptView>
{
    private SupportDesk? desk;

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        var info = Info<SupportPromptControllerInfo>();
        desk = info.Desk;
        desk.BeginSession();
        Screen.FaqPage.Show(texts => Faq.Compose(texts, info.Entries));
        Screen.ClearMessage();
        Screen.OpenTab(info.StartsWithMessage);
        Screen.MessageConfirmed += Keep;
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    protected override void OnDestroy_Internal() => desk?.EndSession();

    private void Keep(string message)
    {
        if (desk?.Keep(message) is { } path)
        {
            Screen.ClearMessage();
            Screen.ShowSaved(path);
        }
        else
        {
            Screen.ShowFailure();
        }
    }
}
