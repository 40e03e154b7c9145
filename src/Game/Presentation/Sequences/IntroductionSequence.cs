using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Presentation.Camera.Contexts;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>
/// Opens a match: the flight over the board, the opponent's arrival, the match-up with its coin, the player's own
/// arrival. It ends early when the match does.
/// </summary>
public sealed class IntroductionSequence : BaseIntroSequence
{
    private const float FadeInSeconds = 1, FadeOutSeconds = 0.5f;

    /// <summary>The room does not wait for ever for a player to be ready.</summary>
    private const double LongestMatchUp = 10;

    private static IUIModule UI => GameEngine.Module<IUIModule>();

    protected override IEnumerator ExecuteWithOptional()
    {
        PrepareMatchUp();
        PortalAnimation.HideHeroes();
        TakeCamera();
        CameraModule.ScrollTo(MapLayout.Center, instant: true);
        foreach (var step in new[] { ShowHud(), ShowOpponent(), ShowMatchUp(), ShowPlayer() })
        {
            if (GamePlayEngine.GameIsOver)
            {
                yield break;
            }

            yield return step;
        }

        IHud.Current?.ToggleHudVisual(true);
        CameraModule.ToggleAllCameraMovementLock(false);
    }

    /// <summary>While the camera flies, the heroes are made ready to be seen large.</summary>
    private static void PrepareMatchUp()
    {
        var skins = GameEngine.Module<IDatabasesModule>().Skins;
        foreach (var player in new[] { PlayerModule.GetLocalPlayerInfo(), PlayerModule.GetRemotePlayerInfo() })
        {
            GameEngine.Platform.World.Figures.Prepare(skins[player.DaySkin].Id.Name);
            GameEngine.Platform.World.Figures.Prepare(skins[player.NightSkin].Id.Name);
        }
    }

    private static IEnumerator ShowHud()
    {
        // On a map that is loaded already, the match can be ready before the search screen has come in.
        yield return UI.UntilAtRest(EScreen.OpponentSearchScreen);
        yield return UI.ShowViewAsync(EScreen.HudScreen, EViewLayer.Main, viewInfo: new CoveredHudViewInfo());
    }

    private static IEnumerator ShowOpponent()
    {
        IHud.Current?.ShowObjectives();
        IHud.Current?.FadeTransition(fadeIn: false, FadeInSeconds);

        // On either client the opponent is at the right.
        using var flyOver = CameraModule.SpawnCameraContext<IntroductionCameraContext>(static shot => shot.Init(BoardSideId.Right));
        var introSkipped = false;
        flyOver.Completed += wasCanceled => introSkipped = wasCanceled;
        yield return flyOver.Execute();
        if (!introSkipped && !GamePlayEngine.GameIsOver)
        {
            yield return PortalAnimation.PlaySpawnAnim(PlayerModule.RemotePlayerId, PlayerModule.LocalPlayerId, allowSkip: true);
        }

        PortalAnimation.ToggleHeroVisual(PlayerModule.RemotePlayerId, true);
        yield return IHud.Current?.HideObjectives();
    }

    private static IEnumerator ShowMatchUp()
    {
        try
        {
            yield return UI.ShowViewAsync(EScreen.MatchUpScreen, EViewLayer.Prompt);
            var (view, clock) = (UI.GetView<IMatchUp>(EScreen.MatchUpScreen), GameEngine.Platform.Clock);
            var deadline = clock.RealTime + LongestMatchUp;
            while ((view?.IsCoinFlipOver() == false || UI.IsTransitioning()) && clock.RealTime < deadline)
            {
                yield return null;
            }

            // Behind the match-up already, or the board would flash up between the two.
            yield return IHud.Current?.FadeTransition(fadeIn: true, FadeOutSeconds);
        }
        finally
        {
            // Not a task of the match, whose end may be what stops this one: the screen would stay over the hub.
            GameEngine.CoroutineRunner(UI.CloseWhenAtRest(EScreen.MatchUpScreen));
        }
    }

    private static IEnumerator ShowPlayer()
    {
        var closeUp = CloseUp<FocusOnArrival>(EntityModule.GetPlayerHero(PlayerModule.LocalPlayerId).Id);
        IHud.Current?.FadeTransition(fadeIn: false, FadeInSeconds);
        yield return PortalAnimation.PlaySpawnAnim(PlayerModule.LocalPlayerId, PlayerModule.RemotePlayerId, allowSkip: false);
        closeUp?.PlayOut();
    }
}
