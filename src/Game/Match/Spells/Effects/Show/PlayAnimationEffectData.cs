using Fennow.Game.Presentation.Pieces;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Plays an animation of a unit.</summary>
public sealed class PlayAnimationEffectData : SpellEffectData<PlayAnimationEffect>
{
    public AnimId AnimId { get; init; } = AnimId.Invalid;

    /// <summary>Played instead when the target is out of arm's reach.</summary>
    public AnimId AlternateRangedAnimId { get; init; } = AnimId.Invalid;

    public EEffectTarget EffectTarget { get; init; }
}

/// <summary>Starts the animation and does not wait for it.</summary>
public sealed class PlayAnimationEffect : InstantSpellEffect<PlayAnimationEffectData>
{
    protected override void Apply(PlayAnimationEffectData data, SpellEffectArgs args)
    {
        var unit = args.EntityOf(data.EffectTarget);
        if (TileOf(unit) is not { } tile)
        {
            return;
        }

        var isRanged = data.AlternateRangedAnimId != AnimId.Invalid && StepsBetween(tile, args.Target.TileTargeted) > 1;
        GamePlayEngine.Module<IAnimationModule>().PlayAnim(unit, isRanged ? data.AlternateRangedAnimId : data.AnimId);
    }
}
