namespace Fennow.Game.Backend.SignIn;

/// <summary>Stands for a provider that this system does not have, which on a desktop is every one.</summary>
internal sealed class NoSignInClient : ISignInClient
{
    public bool IsAvailable => false;

    public void Restore(Action<SignedInUser?> done) => done(null);

    public void SignIn(IReadOnlyList<string> permissions, Action<SignedInUser?> done) => done(null);

    public void SignOut()
    {
    }

    public void GetFriends(Action<IReadOnlyList<FacebookFriendData>> done) => done([]);

    public void GetPicture(string address, Action<byte[]?> done) => done(null);
}
