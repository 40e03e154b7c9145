using System.Collections;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>Begins a shake, and does not wait for it.</summary>
public sealed class ShakeCameraSequence : BaseScriptedSequence
{
    private CameraShakeId cameraShakeId;

    internal void Init(CameraShakeId id) => cameraShakeId = id;

    protected override IEnumerator ExecuteWithOptional()
    {
        CameraModule.Shake(cameraShakeId);
        yield break;
    }
}

/// <summary>Shakes the camera for the spell of a trap that springs.</summary>
public sealed class ShakeCameraOnTrapStepSequence : BaseSpellCastSequence
{
    public CameraShakeId CameraShakeId { get; init; }

    protected override IEnumerator ExecuteWithOptional()
    {
        CameraModule.Shake(CameraShakeId);
        yield break;
    }
}
