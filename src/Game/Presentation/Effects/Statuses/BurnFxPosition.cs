using Fennow.Game.Match.Entities;

namespace Fennow.Game.Presentation.Effects.Statuses;

/// <summary>Puts the flames of a burn on the body.</summary>
public sealed class BurnFxPosition : FxPosition
{
    protected override float OffsetY(CharacterDefinition characterDefinition) => characterDefinition.BurnFxOffsetY;
}
