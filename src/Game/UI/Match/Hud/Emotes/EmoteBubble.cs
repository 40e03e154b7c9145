using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Hud.Emotes;

/// <summary>The speech bubble of one player. It shows their emotes one after the other, and forgets the oldest of too many.</summary>
public sealed class EmoteBubble : Component
{
    private const int MostWaiting = 4;

    private static readonly SoundId sound = new("hud_Emote");

    private readonly Queue<TextureId> emoteQueue = [];
    private bool isPlaying;

    public required Animator Animator { get; set; }

    public required TextureItem TextureItem { get; set; }

    public void PushEmote(TextureId textureId)
    {
        emoteQueue.Enqueue(textureId);
        if (emoteQueue.Count > MostWaiting)
        {
            emoteQueue.Dequeue();
        }

        ShowNext();
    }

    /// <summary>Called by the end of its animation.</summary>
    public void EmoteComplete()
    {
        isPlaying = false;
        ShowNext();
    }

    private void ShowNext()
    {
        if (!isPlaying && emoteQueue.TryDequeue(out var next))
        {
            isPlaying = true;
            TextureItem.UpdateTexture(next);
            Animator.SetTrigger("play");
            InterfaceSounds.Play(sound);
        }
    }
}
