using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Meta.Progression.Chests;

/// <summary>How much of one thing a chest holds: <c>screens/chests/Amount</c>. It hides when there is none.</summary>
public sealed class ChestAmount : Component
{
    public required Text AmountTxt { get; set; }

    public void ShowGain(int count) => Show($"<size=75%>x</size> {count}", count);

    public void ShowRange(int least, int most) => Show(least == most ? $"{least}" : $"{least}-{most}", most);

    public void ShowCount(int count) => ShowRange(count, count);

    private void Show(string amount, int most)
    {
        AmountTxt.Value = amount;
        Object.SetActive(most > 0);
    }
}
