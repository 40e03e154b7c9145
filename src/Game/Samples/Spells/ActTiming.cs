using System.Numerics;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects.Show;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Match;

namespace Fennow.Game.Samples.Spells;

/// <summary>How long an act holds the players up.</summary>
/// <param name="Seconds">From the command until the board is at rest, without the frames in which a unit moves, falls or arrives.</param>
/// <param name="Whole">The same with those frames.</param>
/// <param name="Impact">Seconds until the first hit points are lost, or else until the cast is over.</param>
internal sealed record ActTiming(Act Act, double Seconds, double Whole, double Impact)
{
    /// <summary>For what has no wind-up.</summary>
    private const double EarliestImpact = 0.25;

    /// <summary>None for a status or an effect alone.</summary>
    public double? Limit { get; } = SpellStage.SpellOf(Act) switch
    {
        null when Act.Kind == EActKind.Trap => 1,
        null => Act.Id is Act.Nightfall or Act.Daybreak ? 1.8 : null,
        { SpellType: ESpellType.Minion } => 2.8,
        { AdditionalTargets: EAdditionalTargets.Chain } => 2.5,
        var storm when storm.BaseSpellEffects.Any(static step => step is PlayVfxEffectData { Area: EVfxArea.EachTile }) => 2.5,
        _ => Act.Kind == EActKind.Attack ? 1.2 : 1.8,
    };

    public bool IsTooSlow => Held > Limit;

    /// <summary>What the limit is for. An arrival is measured with its close-up.</summary>
    public double Held => SpellStage.SpellOf(Act) is { SpellType: ESpellType.Minion } ? Whole : Seconds;

    private static IEntityModule Entities => GamePlayEngine.Module<IEntityModule>();

    /// <summary>Plays the act on the stage that is prepared for it.</summary>
    public static ActTiming Of(SpellStage stage, Act act, double frameTime, Action runFrame)
    {
        var (first, last) = (Units(), Units());
        var (seconds, excused) = (0d, 0d);
        double? hit = null, castOver = null;
        var wasCasting = false;
        for (var playing = GameEngine.Platform.Tasks.Start(stage.Play(act)); !playing.IsOver; seconds += frameTime)
        {
            runFrame();
            var (units, isCasting) = (Units(), GamePlayEngine.Module<ISpellModule>().IsCasting);
            var comesOrGoes = units.Count != first.Count || units.Exists(static unit => unit.Health <= 0);
            excused += comesOrGoes || !Places(units).SequenceEqual(Places(last)) ? frameTime : 0;
            hit ??= units.Sum(static unit => unit.Health) < first.Sum(static unit => unit.Health) ? seconds : null;
            castOver ??= wasCasting && !isCasting ? seconds : null;
            (last, wasCasting) = (units, isCasting);
        }

        return new ActTiming(act, seconds - excused, seconds, hit ?? castOver ?? EarliestImpact);

        static IEnumerable<Vector3> Places(List<(Vector3 At, int Health)> units) => units.Select(static unit => unit.At);
    }

    private static List<(Vector3 At, int Health)> Units() =>
    [
        .. Entities.GetEntities(static piece => piece.IsUnit).Select(static unit => (
            Entities.GetEntityInstance(unit.Id)?.Visual.Transform.Position ?? default,
            GamePlayEngine.Module<IStatsModule>().GetStatValue(unit.StatsPackId, EStat.HitPoints))),
    ];
}
