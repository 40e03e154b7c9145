/*
 * Copies an object's transform into three vector fields, and writes the fields back into the
 * transform in each LateUpdate, so that other code cannot move the object for long. Inspect
 * chooses the object, and SetText is the way from the object to the fields. Whatever changes the
 * object or the space that the fields are meant in must call SetText before the next LateUpdate,
 * or old numbers are written to the wrong place.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.World;

namespace Fennow.Game.Diagnostics.Console;

/// <summary>Shows where an object stands, and holds it at what its fields say for as long as it is seen.</summary>
public sealed class TransformInspector : Component, ILateUpdated
{
    private SceneObject? inspected;
    private bool localPos;
    private bool localRot;

    public required VectorField PositionField { get; set; }

    public required VectorField EulerField { get; set; }

    public required VectorField ScaleField { get; set; }

    public required Button LocalPosButton { get; set; }

    public required Button LocalRotButton { get; set; }

    public required Text TagAndLayer { get; set; }

    public required Button ActivateButton { get; set; }

    public required Button ActivateAllButton { get; set; }

    /// <param name="target">None hides the inspector.</param>
    public void Inspect(SceneObject? target)
    {
        // ObjectBrowser passes the same object again with each of its refreshes, twice a second.
        // Without this test SetText would overwrite what is being typed.
        if (target != inspected)
        {
            // Assigned before the activation, because OnEnabled reads it through SetText.
            inspected = target;
            Object.SetActive(target is not null);
            SetText();
        }
    }

    public void ToggleLocalPos()
    {
        localPos = !localPos;
        // The fields need the numbers of the new space at once. Under an unturned, unscaled parent
        // at 3, an object at 5 has the local position 2; if the field kept 5, LateUpdate would
        // move the object to 8.
        SetText();
    }

    public void ToggleLocalRot()
    {
        localRot = !localRot;
        SetText();
    }

    public void ToggleActive(bool isRecursive)
    {
        if (inspected is not null)
        {
            // The chosen object's own state decides for its whole tree: if it is active, all below
            // it are switched off too, even where some already were.
            SetActive(inspected, !inspected.IsActiveSelf, isRecursive);
            SetText();
        }
    }

    public void LateUpdate()
    {
        // The object can be destroyed while it is inspected, before the browser's next refresh
        // notices.
        if (inspected is not { Exists: true, Transform: var transform })
        {
            return;
        }

        if (localPos)
        {
            transform.LocalPosition = PositionField.Value;
        }
        else
        {
            transform.Position = PositionField.Value;
        }

        if (localRot)
        {
            transform.LocalRotation = Rotations.FromDegrees(EulerField.Value);
        }
        else
        {
            transform.Rotation = Rotations.FromDegrees(EulerField.Value);
        }

        transform.LocalScale = ScaleField.Value;
    }

    /// <summary>The object has gone on moving while the page was hidden.</summary>
    protected override void OnEnabled() => SetText();

    private static void SetActive(SceneObject target, bool isActive, bool isRecursive)
    {
        target.SetActive(isActive);
        // The array is a copy, so the loop holds even if a child's activation adds or removes
        // children.
        foreach (var child in isRecursive ? target.Children.ToArray() : [])
        {
            SetActive(child, isActive, isRecursive);
        }
    }

    private void SetText()
    {
        if (inspected is not { Transform: var transform })
        {
            return;
        }

        PositionField.Show(localPos ? transform.LocalPosition : transform.Position);
        EulerField.Show(Rotations.ToDegrees(localRot ? transform.LocalRotation : transform.Rotation));
        ScaleField.Show(transform.LocalScale);
        LocalPosButton.Label?.Value = $"Local? {localPos}";
        LocalRotButton.Label?.Value = $"Local? {localRot}";
        TagAndLayer.Value = $"Tag: {inspected.Tag}      Layer: {inspected.Layer}";
        var verb = inspected.IsActiveSelf ? "Deactivate" : "Activate";
        ActivateButton.Label?.Value = verb;
        ActivateAllButton.Label?.Value = $"{verb} Recursively";
    }
}
