using KZRA.Core.CallbackLists;

namespace Varrow;

/// <summary>Something that is met or not. It watches between set-up and tear-down only.</summary>
public interface ICondition
{
    CallbackList Changed { get; set; }
    bool Meets { get; }
    string? Description { get; }
    void Setup();
    void TearDown();
}
