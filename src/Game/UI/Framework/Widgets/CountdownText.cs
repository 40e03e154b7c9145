using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Time;

namespace Fennow.Game.UI.Framework.Widgets;

/// <summary>Lets the text beside it show a time that is left. It may be told every frame: it writes when another text is due.</summary>
public sealed class CountdownText : Component
{
    private int? shownSeconds;
    private int? writtenSeconds;

    /// <returns>Whether another second has begun, for what follows the countdown.</returns>
    public bool Show(float seconds)
    {
        var whole = (int)Math.Max(seconds, 0);
        if (whole == shownSeconds)
        {
            return false;
        }

        shownSeconds = whole;
        if (UITimerUtil.RoundToUnits(whole) is var written && written != writtenSeconds)
        {
            Write(written);
        }

        return true;
    }

    private void Write(int seconds)
    {
        writtenSeconds = seconds;
        Get<Text>()?.Compose(_ => UITimerUtil.GetTimerString(seconds));
    }
}
