namespace Engine;

/// <summary>Shows a text, in the interface or in the world.</summary>
public interface ILabel
{
    string Text { get; set; }
}
