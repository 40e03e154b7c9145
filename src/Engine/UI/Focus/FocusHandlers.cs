using Fennow.Engine.Input;

namespace Fennow.Engine.UI;

// What a component may do with the keyboard while its object has the focus.

/// <summary>Can have the focus.</summary>
public interface ISelectable
{
    void OnSelected();

    void OnDeselected();
}

/// <summary>Answers to Enter.</summary>
public interface ISubmitted
{
    void OnSubmitted();
}

/// <summary>Uses keys itself before they move the focus.</summary>
public interface IKeyHandler
{
    /// <returns>Whether it used the key.</returns>
    bool TakeKey(KeyPressed key);
}

/// <summary>Can be written into.</summary>
public interface ITextInputHandler
{
    void TakeText(string text);
}
