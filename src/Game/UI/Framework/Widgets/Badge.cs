using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Framework.Widgets;

/// <summary>The golden sign that something waits behind a button: <c>screens/parts/Badge</c>.</summary>
public sealed class Badge : Component
{
    public required Text BadgeTxt { get; set; }

    /// <summary>None hides it.</summary>
    public void Show(int count) => Show(count > 0 ? $"{count}" : "");

    /// <summary>An empty text hides it.</summary>
    public void Show(string text)
    {
        BadgeTxt.Value = text;
        Object.SetActive(text.Length > 0);
    }
}
