using Varrow;

// Conditions can wait for a lesson.
public sealed partial class TutorialStep : IValueTrigger
{
    private enum Category
    {
        IsShowing = 0,
        IsCompleted = 1,
        CompleteCount = 2,
    }

    public event Action<int, double>? ValueChanged;

    IReadOnlyList<string> IValueTrigger.CategoryNames => Enum.GetNames<Category>();

    double IValueTrigger.GetValue(int category) => GetValue((Category)category);

    private double GetValue(Category category) => category switch
    {
        Category.IsShowing => IsShowing ? 1 : 0,
        Category.IsCompleted => IsCompleted ? 1 : 0,
        Category.CompleteCount => phases.Count(static phase => phase.IsCompleted),
        _ => 0,
    };

    private void TellValue(Category category) => ValueChanged?.Invoke((int)category, GetValue(category));
}
