namespace Fennow.Game.Meta.Social.Chat;

/// <summary>The chat's patience, in seconds.</summary>
/// <param name="ReconnectionDelay">Between two attempts to connect.</param>
/// <param name="ValidationTimeout">For the word filter's answer.</param>
public sealed record ChatModuleConfig(int ReconnectionDelay, int ValidationTimeout);
