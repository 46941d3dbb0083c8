using Engine;

namespace Varrow;

public sealed partial class DataBinder
{
    /// <summary>What is read, and where it is written.</summary>
    public sealed class BindingTarget
    {
        /// <summary>Names of members, the first one in the provider's data. Without any, the data itself is written.</summary>
        public string[] paths = [];

        public DataConverter converter = new();
        public Member? target;

        // Of any type that the target takes, so no content file can write it; copies share it.
        [Authored] private object? _otherwise;

        private WrapperChain? _chain;

        /// <summary>Written where the path leads to nothing.</summary>
        public object? Otherwise { init => _otherwise = value; }

        /// <summary>Finds the members once, in the type that the provider names first.</summary>
        internal void Resolve(Type? dataType, DataBinder context) => _chain ??= new(dataType, paths, context);

        internal void Write(object? data)
        {
            object? value = _chain!.GetValue(data);
            target?.SetValue(value == null && _otherwise != null ? _otherwise : converter.Convert(value));
        }
    }
}
