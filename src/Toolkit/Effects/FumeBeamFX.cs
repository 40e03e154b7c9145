using Fennow.Engine.Objects;
using Fennow.Engine.World;

namespace Fennow.Toolkit.Effects;

/// <summary>The parts of a beam of fumes, for whoever aims it.</summary>
public sealed class FumeBeamFX : Component
{
    public required Beam LineRenderer { get; set; }

    public required Transform BeamEnd { get; set; }
}
