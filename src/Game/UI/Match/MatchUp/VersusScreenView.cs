/*
 * Puts both players on a versus screen, each with a panel and a hero figure. ShowPlayers takes the
 * local player's side first and sends both through the same Show, so the two sides cannot differ
 * in how they are filled.
 */
using Fennow.Engine.Animation;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.MatchUp;

/// <summary>What match-up and result share: the two heroes face to face, ours on the left, above their players' panels.</summary>
public abstract class VersusScreenView : ScreenView
{
    public required MatchUpScreenPlayer Player { get; set; }

    public required MatchUpScreenPlayer Opponent { get; set; }

    public required LiveHero PlayerFigure { get; set; }

    public required LiveHero OpponentFigure { get; set; }

    /// <summary>Moves the heroes.</summary>
    public required Animator VersusAnimator { get; set; }

    public void ShowPlayers(IPlayerInfo player, IPlayerInfo opponent)
    {
        Show(player, Player, PlayerFigure);
        Show(opponent, Opponent, OpponentFigure);
    }

    private static void Show(IPlayerInfo player, MatchUpScreenPlayer panel, LiveHero figure)
    {
        var hero = GameEngine.Module<IHeroModule>().Config.GetHeroDefinitionForEntityDefitionId(player.HeroDefinitionId);
        // A hero that the config does not know yields an invalid texture, while name, clan and
        // abilities are still set.
        panel.SetupPlayerData(player, hero?.PortraitLowRes ?? TextureId.Invalid);
        // The night skin needs a running clock that says it is not day. With no clock the
        // comparison with null is false, and the day skin is used.
        figure.Show(ClockModule.Running?.EffectiveState.IsDay == false ? player.NightSkin : player.DaySkin);
    }
}
