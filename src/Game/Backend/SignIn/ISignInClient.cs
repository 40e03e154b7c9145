namespace Fennow.Game.Backend.SignIn;

/// <summary>Who is signed in at a provider, and the token with which the services can check that.</summary>
public sealed record SignedInUser(string Id, string AccessToken)
{
    public override string ToString() => Id;
}

/// <summary>
/// The client of an outside provider of accounts. Each callback comes at most once, on the game's thread, perhaps
/// before the call returns; no user means that nobody is signed in, the player cancelled, or the provider failed.
/// </summary>
public interface ISignInClient
{
    bool IsAvailable { get; }

    /// <summary>Starts the client and refreshes the sign-in of an earlier day, without asking the player.</summary>
    void Restore(Action<SignedInUser?> done);

    void SignIn(IReadOnlyList<string> permissions, Action<SignedInUser?> done);

    void SignOut();

    void GetFriends(Action<IReadOnlyList<FacebookFriendData>> done);

    void GetPicture(string address, Action<byte[]?> done);
}
