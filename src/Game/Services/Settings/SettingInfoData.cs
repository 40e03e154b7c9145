namespace Fennow.Game.Services.Settings;

/// <summary>The settings as they are saved.</summary>
public sealed class SettingInfoData
{
    public float musicVolume = 1;
    public float sfxVolume = 1;
    public string language = "en";
    public bool tileConfirmation;
    public bool hints = true;
}
