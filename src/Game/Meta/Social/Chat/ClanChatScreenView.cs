using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Social.Chat;

/// <summary>Bubbles above a field to write in. The list follows new lines while it shows its end; who reads further up is not moved.</summary>
public sealed class ClanChatScreenView : ScreenView
{
    /// <summary>So near the end counts as at it.</summary>
    private const float EndMargin = 20;

    private readonly Queue<ChatMessageItem> itemList = [];
    private bool mustShowEnd;

    public event Action<string>? SendClicked;

    public required InputField MessageInput { get; set; }

    public required ScrollView ScrollList { get; set; }

    public required Column Bubbles { get; set; }

    public required SceneObject EmptyView { get; set; }

    public required Template MemberBubbleTemplate { get; set; }

    public required Template LeaderBubbleTemplate { get; set; }

    public required Template CurrentUserBubbleTemplate { get; set; }

    public required Template ErrorTemplate { get; set; }

    /// <param name="most">The oldest bubble goes when there are more.</param>
    public ChatMessageItem AddMessage(Template template, string username, string message, int most)
    {
        var list = Bubbles.Area;
        mustShowEnd |= list.Size.Y - list.AnchoredPosition.Y - ScrollList.Area.Size.Y < EndMargin;
        var item = template.Instantiate<ChatMessageItem>(Platform, Bubbles.Object);
        item.Init(username, message);
        itemList.Enqueue(item);
        EmptyView.SetActive(false);
        if (itemList.Count > most)
        {
            // All that follows it moves up by its room.
            var oldest = itemList.Dequeue();
            list.AnchoredPosition = list.AnchoredPosition with { Y = Math.Max(0, list.AnchoredPosition.Y - oldest.Height - Bubbles.Spacing) };
            oldest.Object.Destroy();
        }

        return item;
    }

    /// <summary>Filled again in the same frame, the list stays where it is.</summary>
    public void Clear()
    {
        while (itemList.TryDequeue(out var item))
        {
            item.Object.Destroy();
        }

        EmptyView.SetActive(true);
    }

    public void OnSend()
    {
        var text = MessageInput.Value;
        MessageInput.Value = MessageInput.RestoredValue = "";
        MessageInput.Activate();
        mustShowEnd = true;
        SendClicked?.Invoke(text);
    }

    /// <summary>A hidden screen must not take what is typed.</summary>
    public override void OnHide()
    {
        if (MessageInput.IsFocused)
        {
            Platform.Interface.Focus.Select(null);
        }
    }

    /// <summary>Once for all lines of a frame.</summary>
    protected override void Update_Internal()
    {
        if (mustShowEnd)
        {
            mustShowEnd = false;
            ScrollList.NormalizedPosition = Vector2.Zero;
        }
    }
}
