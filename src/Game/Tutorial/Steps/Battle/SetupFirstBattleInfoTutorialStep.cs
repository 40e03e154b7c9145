using System.Collections;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Presentation.Hud;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Steps.Battle;

/// <summary>Sets the health of both heroes, and shows on the timer that there is no hurry.</summary>
public sealed class SetupFirstBattleInfoTutorialStep : BaseTutorialStep
{
    /// <summary>Of the opponent's hero.</summary>
    public required int MaxHp { get; init; }

    /// <summary>What the player's hero lacks, so that a potion has something to heal.</summary>
    public int Wounds { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        var stats = GamePlayEngine.Module<IStatsModule>();
        var entities = GamePlayEngine.Module<IEntityModule>();
        var pack = entities.GetPlayerHero(PlayerId.Ai).StatsPackId;
        if (MaxHp - stats.GetStatInfo(pack, EStat.HitPoints).Max is not 0 and var change)
        {
            stats.AddModifier(pack, EStat.HitPoints, new StatModifier
            {
                OriginId = new StatModifierOriginId("tutorial"),
                ModifierValue = change,
                Stackable = true,
                Type = EModifierType.RawValue,
                Target = EModifierTarget.Max,
            });
        }

        var own = entities.GetPlayerHero(GamePlayEngine.Module<IPlayerModule>().LocalPlayerId);
        stats.AddToStatValue(own.StatsPackId, EStat.HitPoints, -Wounds);
        IHud.Current?.ToggleInfiniteTimeVisual(true);
        yield break;
    }
}
