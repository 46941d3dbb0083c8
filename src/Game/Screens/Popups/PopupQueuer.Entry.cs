using Varrow;

public sealed partial class PopupQueuer
{
    public sealed class Entry
    {
        public readonly Popup? template;
        public readonly Type? type;
        public object? data;
        public bool animated = true;
        public bool dismissCurrent;
        public bool pauseCurrent = true;
        public bool showInTutorial;
        public Action? beforeBeginShow;
        public Action? onBeginShow;

        /// <summary>It will not be shown any more.</summary>
        public Action? onCleared;

        public Entry(Popup template) => this.template = template;

        public Entry(Type type) => this.type = type;
    }
}
