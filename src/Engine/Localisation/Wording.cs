namespace Fennow.Engine.Localisation;

/// <summary>What a text says, put together anew in each language: <c>texts => texts["Screens/PopupPrompt/btnConfirm"]</c>.</summary>
public delegate string Wording(Texts texts);
