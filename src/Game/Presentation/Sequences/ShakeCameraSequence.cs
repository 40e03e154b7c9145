using System.Collections;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>Begins the shake that is its one argument, and does not wait for it.</summary>
public sealed class ShakeCameraSequence : BaseScriptedSequence
{
    private CameraShakeId cameraShakeId;

    internal override void Init(object[] args) => cameraShakeId = (CameraShakeId)args[0];

    protected override IEnumerator ExecuteWithOptional()
    {
        CameraModule.Shake(cameraShakeId);
        yield break;
    }
}

/// <summary>The same for the spell of a trap that springs.</summary>
public sealed class ShakeCameraOnTrapStepSequence : BaseSpellCastSequence
{
    public CameraShakeId CameraShakeId { get; init; }

    protected override IEnumerator ExecuteWithOptional()
    {
        CameraModule.Shake(CameraShakeId);
        yield break;
    }
}
