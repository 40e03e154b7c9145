using System.Numerics;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.HeroStage;

/// <summary>Where all skins of one hero stand on the stage, and how large.</summary>
public sealed record RenderCameraSetting
{
    public EntityDefinitionId EntityDefinition { get; init; } = EntityDefinitionId.Invalid;

    /// <summary>In the world.</summary>
    public Vector3 Position { get; init; }

    public Vector3 Scale { get; init; } = Vector3.One;
}
