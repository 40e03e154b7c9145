/*
 * Shows one chat line as a sender's name and a message, both set together by Init, and gives its
 * current height from its rectangle.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Meta.Social.Chat;

/// <summary>One bubble of the chat: <c>screens/social/Bubble</c>.</summary>
public sealed class ChatMessageItem : Component
{
    public required Text UsernameText { get; set; }

    public required Text MessageText { get; set; }

    public float Height => ((RectTransform)Transform).Size.Y;

    public void Init(string username, string message) => (UsernameText.Value, MessageText.Value) = (username, message);
}
