namespace Fennow.Protocol.Backend.Account;

/// <summary>Where an account id comes from. The names travel, in texts and as keys of maps.</summary>
public enum AccountType
{
    GAME = 0,
    FACEBOOK = 1,
    GOOGLE = 3,
    GAMECENTER = 4,
}
