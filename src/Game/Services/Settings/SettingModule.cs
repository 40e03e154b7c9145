/*
 * Holds the settings in one SettingInfoData object, which is loaded at the start and written as a
 * whole by Save. Volume changes go to the object and at once to the sound module, the music volume
 * also to the music module; the switches for tiles and hints only change the object. None of these
 * is written until Save is called, which the Language setter does itself.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Saving;
using Fennow.Game.Presentation.Music;
using Fennow.Game.Presentation.Sound;

namespace Fennow.Game.Services.Settings;

/// <summary>Keeps the player's settings in a local file, and tells sound, music and texts of them.</summary>
public sealed class SettingModule : BaseModule, ISettingModule
{
    public const string SettingSaveKey = "SettingSave.data";

    /// <summary>
    /// Defaults until initialization replaces the object, so a reference to it must not be kept
    /// across that.
    /// </summary>
    private SettingInfoData settingInfoData = new();

    /// <summary>
    /// Initialization uses both modules: one to read the file, the other to receive the volumes.
    /// </summary>
    public SettingModule()
    {
        AddDepedency<ISaveModule>();
        AddDepedency<ISoundModule>();
    }

    public event Action<string>? LanguageChanged;

    public override string Id => nameof(ISettingModule);

    public override long InitTimeout => -1;

    public bool TileConfirmationSetting
    {
        get => settingInfoData.tileConfirmation;
        set => settingInfoData.tileConfirmation = value;
    }

    public bool HintsSetting
    {
        get => settingInfoData.hints;
        set => settingInfoData.hints = value;
    }

    public float MusicVolume => settingInfoData.musicVolume;

    public float SfxVolume => settingInfoData.sfxVolume;

    /// <summary>
    /// Reads the language in use, which differs from the saved one when another was requested for
    /// this run. The setter changes the texts before it raises the event, so handlers already find
    /// the new language. Its Save also writes volumes and switches changed earlier.
    /// </summary>
    public string Language
    {
        get => GameEngine.Platform.Texts.Language;
        set
        {
            settingInfoData.language = value;
            GameEngine.Platform.Texts.Language = value;
            LanguageChanged?.Invoke(value);
            Save();
        }
    }

    private static ISaveHandle Files => GameEngine.Module<ISaveModule>().GetGlobalSaveHandle();

    private static ISoundModule Sound => GameEngine.Module<ISoundModule>();

    /// <summary>
    /// The sound module takes a whole percentage, the music module the fraction itself.
    /// </summary>
    public void UpdateMusicVolume(float newVolume)
    {
        settingInfoData.musicVolume = newVolume;
        Sound.SetVolumeModifier(ESoundType.Music, Percent(newVolume));
        GameEngine.Module<IMusicModule>().ApplyVolumeSettings(newVolume);
    }

    public void UpdateSFXVolume(float newSFX)
    {
        settingInfoData.sfxVolume = newSFX;
        Sound.SetVolumeModifier(ESoundType.Sfx, Percent(newSFX));

        // Otherwise the next match's birds would still sing for a player who has switched the effects off.
        Sound.SetVolumeModifier(ESoundType.Ambiance, Percent(newSFX));
    }

    public void Save() => Files.SaveTextFile(SettingSaveKey, settingInfoData);

    protected override IEnumerator Initialize_Internal()
    {
        var device = GameEngine.Platform.Device;
        // The first start takes the system's language instead of the class's "en". This is not
        // written yet, so it is determined again next time unless something saves.
        settingInfoData = Files.FileExists(SettingSaveKey)
            ? Files.LoadTextFile<SettingInfoData>(SettingSaveKey)
            : new SettingInfoData { language = device.SystemLanguage };

        // One asked for at this start holds for this run only: what is saved stays the player's choice.
        GameEngine.Platform.Texts.Language = device.RequestedLanguage ?? settingInfoData.language;
        Sound.InitializeFromSaveGame(Percent(MusicVolume), Percent(SfxVolume));
        yield break;
    }

    /// <summary>
    /// Cuts off and does not round: 0.5 gives 50, 0.999 gives 99. Nothing is clamped, so callers
    /// must keep to 0 to 1.
    /// </summary>
    private static int Percent(float volume) => (int)(volume * 100);
}
