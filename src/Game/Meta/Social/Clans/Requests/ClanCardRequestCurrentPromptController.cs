/*
 * Fills the prompt once from the info record it was opened with, then passes later changes of the
 * request on to the shown item through the guild module's update event.
 */
using System.Collections;
using Fennow.Game.Meta.Social.Clans.Board;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Social.Clans.Requests;

/// <summary>The player's request, and the way to a new one.</summary>
public sealed record ClanCardRequestCurrentPromptControllerInfo(CardRequestEvent CardRequest, Action NewClicked) : IScreenControllerInfo;

/// <summary>Shows how far the player's request has come.</summary>
public sealed class ClanCardRequestCurrentPromptController : SocialScreenController<ClanCardRequestCurrentPromptView>
{
    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        var info = Info<ClanCardRequestCurrentPromptControllerInfo>();
        // One click runs both parts in this order: the caller's action, then the closing of this
        // prompt.
        Screen.NewClicked += info.NewClicked + CloseSelf;
        Screen.CardRequestItem.Init(info.CardRequest);
        Screen.SetTradeCooldown(GuildModule.TradeCooldown);
        this.Follow(Screen.CardRequestItem.UpdateRequest, GuildModule.OnCardRequestUpdated);
        yield break;
    }

    protected override void OnBack() => CloseSelf();
}
