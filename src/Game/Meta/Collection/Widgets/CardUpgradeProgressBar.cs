using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Meta.Collection.Widgets;

/// <summary>
/// The copies of a card against those that its next level takes: <c>screens/collection/CopiesBar</c>. It is blue on the way,
/// jade when they are together and gold at the highest level.
/// </summary>
public sealed class CardUpgradeProgressBar : Component
{
    public required Animator Animator { get; set; }

    public required Bar BlueProgressImage { get; set; }

    public required Text ProgressTxt { get; set; }

    /// <summary>A flag of the animator, which keeps it while the bar is hidden.</summary>
    public string GreenIncreasingBoolTrigger { get; set; } = "canUpgrade";

    /// <inheritdoc cref="GreenIncreasingBoolTrigger"/>
    public string MaxedBoolTrigger { get; set; } = "isMaxed";

    public ECardUpgradeState CurrentState { get; private set; }

    public void SetProgress(CardCopies copies) => SetProgress(copies.Owned, copies.Needed, copies.State);

    /// <param name="totalProgress">Negative when there is no next level: the count then stands alone.</param>
    public void SetProgress(int currentProgress, int totalProgress, ECardUpgradeState state) =>
        Show(currentProgress, filled: currentProgress, totalProgress, state);

    /// <summary>One frame of a bar on the move, whose fill need not keep step with its count.</summary>
    public void UpdateCardProgress(int currentProgress, float totalRemoved, int totalProgress) =>
        Show(currentProgress, filled: totalRemoved, totalProgress, ECardUpgradeState.Normal);

    public void SetState(ECardUpgradeState state)
    {
        CurrentState = state;
        Animator.SetBool(GreenIncreasingBoolTrigger, state == ECardUpgradeState.CanUpgrade);
        Animator.SetBool(MaxedBoolTrigger, state == ECardUpgradeState.Maxed);
    }

    private void Show(int count, float filled, int total, ECardUpgradeState state)
    {
        if (total > 0)
        {
            BlueProgressImage.Value = filled / total;
        }

        ProgressTxt.Write(total < 0 ? (FormattableString)$"{count:n0}" : $"{count:n0}/{total:n0}");
        SetState(state);
    }
}
