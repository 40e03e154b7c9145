using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Framework.Views;

/// <summary>
/// Who opens a prompt by keyboard finds the focus on its main answer, and afterwards where it was before. The part
/// <c>Prompt</c> has one; its main answer is the first control that is shown and has <c>tag="answer"</c>.
/// </summary>
public sealed class PromptFocus : Component
{
    private const string AnswerTag = "answer";

    private SceneObject? before;

    private FocusManager Focus => Platform.Interface.Focus;

    private bool HasFocus => Focus.Selected?.GetInParents<PromptFocus>() == this;

    public void Take()
    {
        List<Control> controls = [];
        Object.GetAll(controls);
        Take(controls.Find(static control => control.Object.Tag == AnswerTag));
    }

    public void Take(Control? answer)
    {
        before = Focus.Selected;
        if (answer is not null)
        {
            Focus.Select(answer.Object);
        }
    }

    /// <summary>Unless the next prompt has it already.</summary>
    public void GiveBack()
    {
        if (HasFocus || Focus.Selected is null)
        {
            Focus.Select(before is { Exists: true } ? before : null);
        }
    }
}
