using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Diagnostics.Inspector;

/// <summary>Lets a developer choose between the local content server and the test server's environments.</summary>
public sealed class DevConsoleServerUrl : Component
{
    public const string LocalServerUrl = "http://localhost:8000";

    private static readonly IReadOnlyList<string> environments = ["", "dev", "qa"];

    private Action<string, string>? onValueChanged;

    /// <summary>The test server; a team that has one names it in the template.</summary>
    public string VorlixServerUrl { get; set; } = "";

    public required DropDown DropDown { get; set; }

    public required Text TextUrl { get; set; }

    /// <param name="environment">Empty for the local server.</param>
    /// <param name="onChosen">Is told the address and the environment.</param>
    public void Init(string environment, Action<string, string> onChosen)
    {
        onValueChanged = onChosen;
        DropDown.Options = ["local", .. environments.Skip(1)];
        DropDown.Set(environments.ToList().IndexOf(environment), tells: false);
        Show(environment);
    }

    public void OnEnvironmentSelected(int index)
    {
        var environment = environments[index];
        onValueChanged?.Invoke(AddressOf(environment), environment);
        Show(environment);
    }

    private string AddressOf(string environment) => environment.Length == 0 ? LocalServerUrl : environments.Contains(environment) ? VorlixServerUrl : "";

    private void Show(string environment) => TextUrl.Value = environment.Length == 0 ? LocalServerUrl : $"{AddressOf(environment)}/{environment}";
}
