using Engine;

namespace OstrelExtra;

public abstract partial class AValueTrigger<T>
{
    public sealed class ConfigEvents
    {
        // With every value
        public DesignerEvent<T> onValue = new();
        public DesignerEvent<bool> onCondition = new();
        public DesignerEvent onMeet = new(), onFail = new();

        // When the answer is another than for the value before
        public DesignerEvent<bool> onConditionChange = new();
        public DesignerEvent onNewlyMeet = new(), onNewlyFail = new();
    }
}
