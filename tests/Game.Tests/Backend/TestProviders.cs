/*
 * Plays the sign-in providers for both ends of a login. The game gets Clients, whose two Client
 * objects answer with the name a test has set and a token built from it; the services call IdOf,
 * which turns such a token back into the name. Both directions share TokenPrefix, so they have to
 * change together.
 */
using Fennow.Game.Backend.SignIn;
using Fennow.Protocol.Backend.Account;
using Fennow.Server.Accounts;

namespace Fennow.Game.Tests.Backend;

/// <summary>Outside providers with named accounts, for the game and the services alike. The token of "ann" is "token of ann".</summary>
public sealed class TestProviders : ISocialAccounts
{
    private const string TokenPrefix = "token of ";

    public Client Games { get; } = new();

    public Client Social { get; } = new();

    /// <summary>
    /// Each read builds a new table around the same two clients, so a Name set on Games or Social
    /// reaches tables handed out before.
    /// </summary>
    public SignInClients Clients => new() { [AccountType.GOOGLE] = Games, [AccountType.FACEBOOK] = Social };

    /// <summary>
    /// The type plays no part. "token of ann" gives "ann", and a token without the prefix gives
    /// null.
    /// </summary>
    public string? IdOf(AccountType type, string accessToken) =>
        accessToken.StartsWith(TokenPrefix, StringComparison.Ordinal) ? accessToken[TokenPrefix.Length..] : null;

    /// <summary>One provider on the player's machine.</summary>
    public sealed class Client : ISignInClient
    {
        /// <summary>Who is signed in.</summary>
        public string? Name { get; set; }

        /// <summary>Sign-ins wait in <see cref="Unanswered"/>.</summary>
        public bool IsSilent { get; set; }

        public Action<SignedInUser?>? Unanswered { get; private set; }

        public List<string> AskedPermissions { get; } = [];

        public List<FacebookFriendData> Friends { get; } = [];

        public bool IsAvailable => true;

        private SignedInUser? User => Name is null ? null : new(Name, TokenPrefix + Name);

        public void Restore(Action<SignedInUser?> done) => done(User);

        public void SignIn(IReadOnlyList<string> permissions, Action<SignedInUser?> done)
        {
            // Noted before the silent check, so unanswered sign-ins are listed too. One sign-in
            // makes one entry, with its permissions joined by spaces.
            AskedPermissions.Add(string.Join(' ', permissions));
            if (IsSilent)
            {
                Unanswered = done;
            }
            else
            {
                done(User);
            }
        }

        public void SignOut() => Name = null;

        public void GetFriends(Action<IReadOnlyList<FacebookFriendData>> done) => done(Friends);

        public void GetPicture(string address, Action<byte[]?> done) => done([(byte)address.Length]);
    }
}
