/*
 * Drives a shield's animator from the stack of its status. SetShieldInfo listens to the new status
 * and plays the entry state for its count; later changes go through OnStackChanged, which plays
 * either a loss or a fresh entry. Release ends the listening on a new shield, on destruction, and
 * when a single loss brings the count to 0.
 */
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Game.Match.Status;

namespace Fennow.Game.Presentation.Effects.Statuses;

/// <summary>Shows the charges of a shield, four at most, and the loss of each.</summary>
public sealed class ShieldFX : Component
{
    private const int MostCharges = 4;

    private CompositeStatus? status;
    private int shieldCount;

    private Animator? Animator => Get<Animator>();

    public void SetShieldInfo(CompositeStatus shield)
    {
        Release();
        status = shield;
        shield.OnStackChanged += OnStackChanged;
        SetStartingCharge(shield.Stack);
    }

    // An animator forgets its state while it is hidden.
    protected override void OnEnabled() => SetStartingCharge(shieldCount);

    protected override void OnDestroyed() => Release();

    private void SetStartingCharge(int count)
    {
        shieldCount = count;
        Animator?.Play($"Status_Shield_{(count is > 0 and < MostCharges ? count : MostCharges)}_IN");
    }

    private void OnStackChanged()
    {
        var left = status?.Stack ?? 0;
        // With 3 shown and 2 left, Shield3Out is triggered; from 3 to 1, or from 6 to 5, an entry
        // state plays instead.
        if (left != shieldCount - 1 || left >= MostCharges)
        {
            SetStartingCharge(left);
            return;
        }

        Animator?.SetTrigger($"Shield{shieldCount}Out");
        shieldCount = left;
        if (left == 0)
        {
            Release();
        }
    }

    private void Release()
    {
        status?.OnStackChanged -= OnStackChanged;
        status = null;
    }
}
