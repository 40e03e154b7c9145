using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>Where the player has aimed a spell.</summary>
/// <param name="Tiles">One tile; for a shove that of its target, then where it is to go.</param>
public sealed record CastSpellResult(EntityId Caster, SpellId SpellId, int[] Tiles)
{
    public static CastSpellResult Cancellation => new(EntityId.Invalid, SpellId.Invalid, []);

    public bool Canceled => Tiles.Length == 0;
}
