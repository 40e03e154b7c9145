using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Meta.Social.Chat;

/// <summary>Gives the chat module its turn in every frame.</summary>
internal sealed class ChatUpdater : Component, IUpdated
{
    private readonly IChatModule chatModule = GameEngine.Module<IChatModule>();

    public void Update() => chatModule.UpdateService();
}
