using Fennow.Protocol.Backend.Account;

namespace Fennow.Game.Backend.SignIn;

/// <summary>A provider that the services know and the game never signs in at by itself.</summary>
public sealed class GameCenterSetting : SocialSetting
{
    public override AccountType AccountType => AccountType.GAMECENTER;
}
