using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities;

/// <summary>The side of a piece that can be seen.</summary>
public sealed record EntityInstance(EntityId EntityId, EntityVisual EntityVisual);
