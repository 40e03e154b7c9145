namespace Fennow.Game.Meta.Social.Notices;

/// <summary>The tone of a notice.</summary>
public enum EClanNotificationState
{
    Positive = 0,
    Neutral = 1,
    Negative = 2,
}
