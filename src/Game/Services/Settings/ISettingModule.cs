using Fennow.Game.Core.Modules;

namespace Fennow.Game.Services.Settings;

/// <summary>What the player has chosen on this machine. Changes hold at once, and last from the next <see cref="Save"/> on.</summary>
public interface ISettingModule : IBaseModule
{
    event Action<string>? LanguageChanged;

    /// <summary>Whether a tile has to be tapped a second time before anything happens there.</summary>
    bool TileConfirmationSetting { get; set; }

    /// <summary>Whether hints come up in the training battles.</summary>
    bool HintsSetting { get; set; }

    /// <summary>From 0 to 1, as is <see cref="SfxVolume"/>.</summary>
    float MusicVolume { get; }

    float SfxVolume { get; }

    /// <summary>Two letters. Setting it saves.</summary>
    string Language { get; set; }

    void UpdateMusicVolume(float newVolume);

    void UpdateSFXVolume(float newSFX);

    void Save();
}
