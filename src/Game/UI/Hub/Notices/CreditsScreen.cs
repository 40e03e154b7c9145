using System.Collections;
using Fennow.Game.UI.Framework.Reading;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Hub.Notices;

/// <summary>The credits on a screen of their own. The settings show the same text in a prompt.</summary>
public sealed class CreditsScreenView : ScreenView
{
    public required ScrollingText Page { get; set; }
}

/// <summary>Hands the view its text.</summary>
public sealed class CreditsScreenController : ScreenController<CreditsScreenView>
{
    protected override IEnumerator Initialize_Internal()
    {
        Screen.Page.Show(static texts => texts["General/Credits/txtGeneral"]);
        yield break;
    }

    protected override void OnBack() => CloseSelf();
}
