using Fennow.Game.Match.Entities;

namespace Fennow.Game.Presentation.Effects.Statuses;

/// <summary>Puts the stars of a stun over the head.</summary>
public sealed class StunFxPosition : FxPosition
{
    protected override float OffsetY(CharacterDefinition characterDefinition) => characterDefinition.StunFxOffsetY;
}
