/*
 * Keys by which a screen's configuration tells its alternative markups apart.
 */
namespace Fennow.Game.UI.Framework.Screens;

public enum EScreenVariant
{
    Default = 0,
    Variant_1 = 1,
    Variant_2 = 2,
    Variant_3 = 3,
    Variant_4 = 4,
    Variant_5 = 1,
}
