/*
 * Runs the prompt that follows joining or founding a clan. The button and the back action share
 * one way out, Close, and differ only in whether it leads on to the clan. The tutorial hears of
 * the new clan once the prompt is fully revealed.
 */
using System.Collections;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Social.Clans.Joining;

/// <summary>The clan that the player has joined or founded.</summary>
public sealed record ClanJoinedPromptControllerInfo(GuildDefinition Guild) : IScreenControllerInfo;

/// <summary>Welcomes the player, and leads on to the clan's board.</summary>
public sealed class ClanJoinedPromptController : ScreenController<ClanJoinedPromptView>
{
    public override void OnReveal() => GreyOutTopBar();

    public override void OnRevealed() => GameEngine.CoroutineRunner(GameEngine.Module<IGuide>().NotifyTutorialEvent(ETutorialEvent.ClanJoined));

    protected override IEnumerator Initialize_Internal()
    {
        Screen.EnterClicked += () => Close(leadsToClan: true);
        var clan = Info<ClanJoinedPromptControllerInfo>().Guild;
        Screen.SetGuildInfo(clan.GuildName, GameEngine.Module<IGuildModule>().Config.BannerSprite(clan.BannerId));
        yield break;
    }

    protected override void OnBack() => Close(leadsToClan: false);

    private void Close(bool leadsToClan)
    {
        // The suggestion screen below is replaced first and the prompt closes last; without the
        // first step the player would return to a list meant for those without a clan.
        ClanSection.Replace(EScreen.ClanSuggestionScreen, leadsToClan);
        CloseSelf();
    }
}
