using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Loadouts;

/// <summary>The spell cards of one preset, in their order.</summary>
public sealed class DeckData
{
    public SpellGroupId[] CardIds { get; set; } = [];
}
