using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Notices;

/// <summary>A strip at the top of the menus, which leaves the rest of them usable.</summary>
public sealed class ClanNotificationPromptView : ScreenView
{
    public event Action? Dismiss;

    /// <summary>The glow behind the icon, in the order of <see cref="EClanNotificationState"/>.</summary>
    public List<SceneObject> Tones { get; } = [];

    public required TextureItem NoticeImage { get; set; }

    public required Text UsernameText { get; set; }

    public required Text MessageText { get; set; }

    public void SetNotification(EClanNotificationState state, TextureId icon, string username, string message)
    {
        foreach (var (index, tone) in Tones.Index())
        {
            tone.SetActive(index == (int)state);
        }

        NoticeImage.UpdateTextureIfValid(icon);
        UsernameText.Value = username.Length > 0 ? username : message;
        MessageText.Value = message;
        MessageText.Object.SetActive(username.Length > 0);
    }

    public void OnDismiss() => Dismiss?.Invoke();
}
