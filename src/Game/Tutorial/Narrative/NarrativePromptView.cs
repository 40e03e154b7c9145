using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Narrative;

/// <summary>Whoever opens the narrative prompt also fills its view and closes it.</summary>
public sealed class NarrativePromptController : ScreenController<NarrativePromptView>
{
    public override void OnReveal() => GreyOutTopBar();
}

/// <summary>The guide with a title and a text on one side of the screen, and an arrow that follows its target. It opens empty.</summary>
public sealed class NarrativePromptView : ScreenView
{
    public List<NarrativePromptSlot> Slots { get; } = [];

    public required TutorialArrow Arrow { get; set; }

    /// <summary>Both texts are in the player's language.</summary>
    public void DisplayNarrative(string title, string description, ENarrativePromptDirection direction)
    {
        foreach (var slot in Slots)
        {
            slot.Object.SetActive(slot.Direction == direction);
            if (slot.Direction == direction)
            {
                slot.NameTxt.Value = title;
                slot.Description.Value = description;
                slot.Animator.Play("Enter");
            }
        }
    }

    public void HideNarrative() => Slots.ForEach(static slot => slot.Object.SetActive(false));

    public void PlaceArrow(ENarrativePromptDirection direction, IHintPromptPositioner positioner) => Arrow.Point(direction, positioner);

    public void HideArrow() => Arrow.Hide();
}

/// <summary>The narration on one side of the screen.</summary>
public sealed class NarrativePromptSlot : Component
{
    public ENarrativePromptDirection Direction { get; set; }

    public required Animator Animator { get; set; }

    /// <summary>The plate, which bears the title here.</summary>
    public required Text NameTxt { get; set; }

    public required Text Description { get; set; }
}
