/*
 * Chains one spell to another. The data names the further spell and its aim, and borrows that
 * spell's own info for display; the effect turns the aim into a single target and starts the cast
 * for the same caster.
 */
using Fennow.Game.Match.Spells.Info;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Casts;

/// <summary>Casts a further spell.</summary>
public sealed class CastSpellEffectData : SpellEffectData<CastSpellEffect>
{
    public SpellId SpellId { get; init; } = SpellId.Invalid;

    /// <summary>On a tile the further spell finds its own targets.</summary>
    public EEffectTarget Target { get; init; } = EEffectTarget.TargetTile;

    /// <summary>
    /// This effect has no numbers of its own, so the player is told those of the further spell.
    /// </summary>
    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) => infos.GetSpellInfos(SpellId);
}

/// <summary>Starts the further spell and does not wait for it.</summary>
public sealed class CastSpellEffect : InstantSpellEffect<CastSpellEffectData>
{
    protected override void Apply(CastSpellEffectData data, SpellEffectArgs args)
    {
        var spells = GamePlayEngine.Module<ISpellModule>();
        switch (data.Target)
        {
            // The caster becomes both tile and entity of the target; without a tile there is no
            // cast.
            case EEffectTarget.Source when TileOf(args.Caster) is { } tile:
                spells.Cast(data.SpellId, [new SpellTarget(tile, args.Caster)], args.Caster);
                break;
            case EEffectTarget.Target:
                spells.Cast(data.SpellId, [args.Target], args.Caster);
                break;
            case EEffectTarget.TargetTile:
                spells.Cast(data.SpellId, [args.Target.TileTargeted], args.Caster);
                break;
        }
    }
}
