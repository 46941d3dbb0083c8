namespace Engine;

// What a component implements to hear of keys while it has the focus. As with fingers, the nearest one above counts too.

/// <summary>Enter went down.</summary>
public interface ISubmit
{
    void OnSubmit();
}

/// <summary>Escape went down.</summary>
public interface ICancel
{
    void OnCancel();
}

/// <summary>Takes what is typed, stroke by stroke.</summary>
public interface ITyping
{
    void OnTyped(KeyStroke stroke);
}

/// <summary>Gets the <see cref="Input.Focus"/> when pressed, and loses it when anything else is.</summary>
public interface IFocus
{
    void OnFocusGained();
    void OnFocusLost();
}

/// <summary>A key that writes something, or one that does something else; a held one comes again and again.</summary>
public readonly record struct KeyStroke(Key Key, string Text);
