namespace Fennow.Game.Tutorial.Hints;

/// <summary>Reminds the player of something that they could do and have not done for the length of the cooldown.</summary>
public abstract class ReminderTutorialHint : BaseTutorialHint
{
    protected sealed override ETutorialHintEvent ShowsOn => ETutorialHintEvent.WaitingForAction;

    /// <summary>Tells that the player has done it.</summary>
    protected abstract ETutorialHintEvent Done { get; }

    /// <summary>It counts the turns as it is asked about them.</summary>
    public sealed override void UpdateCooldown()
    {
    }

    public override int OnEventHintEvent(ETutorialHintEvent hintEvent)
    {
        if (hintEvent == ETutorialHintEvent.TurnChange)
        {
            CurrentCooldown--;
        }
        else if (hintEvent == Done)
        {
            ResetCooldown();
        }

        return base.OnEventHintEvent(hintEvent);
    }
}
