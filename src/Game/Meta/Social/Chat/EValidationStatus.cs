namespace Fennow.Game.Meta.Social.Chat;

/// <summary>What the chat's word filter says of a text.</summary>
public enum EValidationStatus
{
    Timeout = 0,
    Valid = 1,
    Invalid = 2,
}
