namespace Varrow;

public interface IEscapeResponder
{
    /// <summary>True if the key has done its work, and nobody else is to hear of it.</summary>
    bool HandleEscape();
}
