using Fennow.Game.Match.Entities;

namespace Fennow.Game.Presentation.Effects.Statuses;

/// <summary>Makes a shield as large as its bearer.</summary>
public sealed class ShieldFxPosition : FxPosition
{
    protected override float OffsetY(CharacterDefinition characterDefinition) => 0;
}
