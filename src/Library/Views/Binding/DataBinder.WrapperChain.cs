using Engine;

namespace Varrow;

public sealed partial class DataBinder
{
    /// <summary>A path of members. The declared types decide what its names mean.</summary>
    private sealed class WrapperChain
    {
        private readonly List<Wrapper> _wrappers = [];

        /// <summary>After an unknown name, the path ends before it.</summary>
        public WrapperChain(Type? type, string[] path, EngineObject context)
        {
            foreach (string name in path)
            {
                Wrapper wrapper = Wrapper.Of(type, name);
                if (!wrapper.IsValid)
                {
                    Logger.Error<WrapperChain>(context, "Invalid member {0} of type {1} ({2})", name, type, string.Join('.', path));
                    break;
                }
                _wrappers.Add(wrapper);
                type = wrapper.ReturnType;
            }
        }

        /// <summary>Null if something on the way is missing.</summary>
        public object? GetValue(object? root)
        {
            foreach (Wrapper wrapper in _wrappers) root = wrapper.GetValue(root);
            return root;
        }
    }
}
