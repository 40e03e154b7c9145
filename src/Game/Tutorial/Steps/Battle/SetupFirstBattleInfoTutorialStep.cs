using System.Collections;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Presentation.Hud;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Steps.Battle;

/// <summary>Gives the opponent's hero so many hit points, and shows on the timer that there is no hurry.</summary>
public sealed class SetupFirstBattleInfoTutorialStep : BaseTutorialStep
{
    public required int MaxHp { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        var stats = GamePlayEngine.Module<IStatsModule>();
        var pack = GamePlayEngine.Module<IEntityModule>().GetPlayerHero(PlayerId.Ai).StatsPackId;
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

        IHud.Current?.ToggleInfiniteTimeVisual(true);
        yield break;
    }
}
