using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Meta.Social.Clans.Board;

/// <summary>An entry on the board that tells in one line what has happened.</summary>
public class ClanEventItem : Component
{
    /// <summary>It has nothing more to show.</summary>
    public event Action<ClanEventItem>? OnClose;

    public required Text MessageText { get; set; }

    public virtual void Init(GuildEvent guildEvent) => MessageText.Compose(_ => guildEvent.Message);

    protected void Close() => OnClose?.Invoke(this);
}
