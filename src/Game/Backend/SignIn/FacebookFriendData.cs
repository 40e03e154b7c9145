namespace Fennow.Game.Backend.SignIn;

/// <summary>A friend of the signed-in user at the provider.</summary>
/// <param name="IsSilouhette">The picture is the provider's stand-in.</param>
public sealed record FacebookFriendData(string UserName, string FacebookId, string PictureURL, bool IsSilouhette)
{
    /// <summary>The picture's file, once it is downloaded.</summary>
    public byte[]? ProfilePicture { get; set; }
}
