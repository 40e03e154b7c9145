using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Pieces;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>
/// Plays one kind of effect. A handler serves every cast of every game at once, so it has no fields. A kind derives from
/// <see cref="InstantSpellEffect{TData}"/> or, when the cast has to wait for it, from <see cref="TimedSpellEffect{TData}"/>.
/// Caster and target may have left the board while the cast waited.
/// </summary>
public abstract class BaseSpellEffect
{
    protected static IEntityModule Entities => GamePlayEngine.Module<IEntityModule>();

    protected static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    protected static IVfxModule Vfx => GameEngine.Module<IVfxModule>();

    /// <summary>A task of its own: an error in it is logged, and the cast goes on.</summary>
    public FrameTask ApplyEffect(SpellEffectArgs args) => GamePlayEngine.CoroutineRunner(ApplyEffect_internal(args));

    /// <summary>The hit that it deals, before the statuses of both sides change it; nothing for an effect that hurts nobody.</summary>
    public virtual HitInfo? GetdamageDone(SpellEffectArgs args) => null;

    protected static PlayerId OwnerOf(EntityId id) => Entities.GetPlayerId(id);

    /// <summary>Nothing for a piece that is not on the board.</summary>
    protected static int? TileOf(EntityId id) => Grid.IsOnBoard(id) ? Grid.GetEntityTile(id) : null;

    /// <summary>The tile that an effect's setting names.</summary>
    protected static int? TileOf(EEffectTarget place, SpellEffectArgs args) =>
        place == EEffectTarget.TargetTile ? args.Target.TileTargeted : TileOf(args.EntityOf(place));

    protected static EntityVisual? VisualOf(EntityId id) => Entities.GetEntityInstance(id)?.Visual;

    protected static int StepsBetween(int firstTile, int secondTile) => Grid.Pathfinder.StepsBetween(firstTile, secondTile);

    protected abstract IEnumerator ApplyEffect_internal(SpellEffectArgs args);
}
