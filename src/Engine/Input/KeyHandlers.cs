namespace Engine;

// What a component implements to hear of keys while it has the focus. As with fingers, the nearest one above counts too.

/// <summary>Enter went down. Pressing such a thing gives it the <see cref="Input.Focus"/>.</summary>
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

/// <summary>Is told when it gets the focus and when it loses it.</summary>
public interface IFocus
{
    void OnFocusGained();
    void OnFocusLost();
}

/// <summary>A key that writes something, or one that does something else; a held one comes again and again.</summary>
public readonly record struct KeyStroke(Key Key, string Text);
