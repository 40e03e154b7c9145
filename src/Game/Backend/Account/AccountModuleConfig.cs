namespace Fennow.Game.Backend.Account;

/// <summary>The account module's settings, of which there are none so far.</summary>
public sealed class AccountModuleConfig;
