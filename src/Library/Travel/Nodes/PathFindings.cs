using Engine;

namespace OstrelExtra;

/// <summary>
/// Finds the cheapest way through a graph that is known only by functions: who a node's neighbours are, what a step costs, and at
/// least how much is still to come. Searches over the same type of node share their memory, so one must not begin another.
/// </summary>
public static class PathFindings
{
    /// <inheritdoc cref="ShortestPath"/>
    /// <param name="heuristicFunc">From a node to the goal.</param>
    public static bool AStar<T>(
        T n1, T n2, Func<T, IReadOnlyList<T>> neighborsFunc, Func<T, T, float>? costFunc, Func<T, T, float>? heuristicFunc, List<T>? result)
        where T : class =>
        new AStarCached<T>().AStar_NonAlloc(n1, n2, neighborsFunc, costFunc, heuristicFunc, result);

    /// <summary>False if no way leads there.</summary>
    /// <param name="predicate">Whether a node is the goal.</param>
    /// <param name="costFunc">Without it, every step costs 1.</param>
    /// <param name="heuristicFunc">Never more than what the rest of the way costs.</param>
    /// <param name="result">Takes the way, both ends included.</param>
    public static bool ShortestPath<T>(
        T n1, Func<T, bool> predicate, Func<T, IReadOnlyList<T>> neighborsFunc, Func<T, T, float>? costFunc, Func<T, float>? heuristicFunc,
        List<T>? result) where T : class
    {
        PriorityQueue<T> queue = Memory<T>.Queue;
        Dictionary<T, (T? Before, float Cost)> reached = Memory<T>.Reached;
        queue.Clear();
        reached.Clear();
        result?.Clear();
        queue.Enqueue(n1, 0);
        reached[n1] = (null, 0);
        while (queue.Dequeue() is { } node)
        {
            if (predicate(node))
            {
                for (T? at = node; at != null; at = reached[at].Before) result?.Add(at);
                result?.Reverse();
                return true;
            }
            float cost = reached[node].Cost;
            IReadOnlyList<T> neighbors = neighborsFunc(node);
            for (int i = 0; i < neighbors.Count; i++)
            {
                T next = neighbors[i];
                float nextCost = cost + (costFunc?.Invoke(node, next) ?? 1);
                if (reached.TryGetValue(next, out var known) && !(nextCost < known.Cost)) continue;
                reached[next] = (node, nextCost);
                queue.Enqueue(next, nextCost + (heuristicFunc?.Invoke(next) ?? 0));
            }
        }
        return false;
    }

    /// <summary>A list for a moment: everyone who asks for that type gets the same one, emptied.</summary>
    public static List<T> GetCachedList<T>() where T : class
    {
        Memory<T>.List.Clear();
        return Memory<T>.List;
    }

    /// <summary>Searches again and again without making garbage.</summary>
    public sealed class AStarCached<T> where T : class
    {
        private readonly Func<T, bool> _isGoal;
        private readonly Func<T, float> _estimate;
        private T? _goal;
        private Func<T, T, float>? _heuristic;

        public AStarCached()
        {
            _isGoal = node => node == _goal;
            _estimate = node => _heuristic!(node, _goal!);
        }

        /// <inheritdoc cref="AStar"/>
        public bool AStar_NonAlloc(
            T n1, T n2, Func<T, IReadOnlyList<T>> neighborsFunc, Func<T, T, float>? costFunc, Func<T, T, float>? heuristicFunc,
            List<T>? result)
        {
            (_goal, _heuristic) = (n2, heuristicFunc);
            bool isFound = ShortestPath(n1, _isGoal, neighborsFunc, costFunc, heuristicFunc == null ? null : _estimate, result);
            (_goal, _heuristic) = (null, null);
            return isFound;
        }
    }

    private static class Memory<T> where T : class
    {
        private const int Capacity = 64;

        public static readonly PriorityQueue<T> Queue = new(Capacity);
        public static readonly Dictionary<T, (T? Before, float Cost)> Reached = new(Capacity);
        public static readonly List<T> List = new(Capacity);

        static Memory() => RunReset.Register(static () =>
        {
            Queue.Clear();
            Reached.Clear();
            List.Clear();
        });
    }
}
