using Engine;
using KZRA.Core.Reflection;

namespace Varrow;

public sealed partial class DataBinder
{
    /// <summary>What is read, and where it is written.</summary>
    public sealed class BindingTarget
    {
        /// <summary>Names of members, the first one in the provider's data. Without any, the data itself is written.</summary>
        public string[] paths = [];

        public DataConverter converter = new();

        /// <summary>Takes the converted value at {0}.</summary>
        public string format = "";

        public Member? target;

        /// <summary>What happens where the path leads to nothing.</summary>
        public Substitute? otherwise;

        private WrapperChain? _chain;

        /// <summary>Finds the members once, in the type that the provider names first.</summary>
        internal void Resolve(Type? dataType, DataBinder context) => _chain ??= new(dataType, paths, context);

        internal void Write(object? data)
        {
            object? value = _chain!.GetValue(data);
            if (value == null && otherwise != null)
            {
                otherwise.Write();
                return;
            }
            value = converter.Convert(value);
            target?.SetValue(format.Length > 0 ? Converter.OptimizedStringFormat(format, value) : value);
        }
    }

    /// <summary>A fixed value and its place.</summary>
    public sealed class Substitute
    {
        [Authored] private Member? _target;
        // The value can be of any type that the target takes, so no content file can write it. Copies share it.
        [Authored] private object? _value;

        private Substitute() { }

        public Substitute(Member target, object value) => (_target, _value) = (target, value);

        internal void Write() => _target?.SetValue(_value);
    }
}
