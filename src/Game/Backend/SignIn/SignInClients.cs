using Fennow.Protocol.Backend.Account;

namespace Fennow.Game.Backend.SignIn;

/// <summary>The providers of accounts that a system has, each with its client; a desktop has none.</summary>
public sealed class SignInClients : Dictionary<AccountType, ISignInClient>;
