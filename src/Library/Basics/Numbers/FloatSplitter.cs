using Engine;

namespace KZRA.Core;

/// <summary>Divides a length among entries with a fixed length and others that share the rest by weight: evenly if none has any.</summary>
public sealed class FloatSplitter
{
    public List<Entry> entries = [];

    public FloatSplitter AddFixed(float f) => Add(new() { isFixed = true, fixedLength = f });

    public FloatSplitter AddFlex(float f) => Add(new() { flexWeight = f });

    /// <summary>A limit of 0 or less is none.</summary>
    public FloatSplitter AddFlex(float f, float min, float max) =>
        Add(new() { flexWeight = f, useFlexMinMax = true, flexMin = min, flexMax = max });

    private FloatSplitter Add(Entry entry)
    {
        entries.Add(entry);
        return this;
    }

    /// <summary>Fills the list, or a new one, with the length of each entry.</summary>
    public List<float> Split(float length, List<float>? list = null)
    {
        list ??= [];
        list.Clear();
        float remaining = length, weightSum = 0;
        int flexible = 0;
        foreach (Entry entry in entries)
        {
            list.Add(entry.fixedLength);
            if (entry.isFixed) remaining -= entry.fixedLength;
            else (weightSum, flexible) = (weightSum + entry.flexWeight, flexible + 1);
        }

        float total = 0;
        for (int i = 0; i < entries.Count; i++)
        {
            if (entries[i].isFixed) continue;
            list[i] = entries[i].Limit(remaining * (weightSum > 0 ? entries[i].flexWeight / weightSum : 1f / flexible));
            total += list[i];
        }
        // Limits leave too much or too little: those who can still give way share the difference.
        while (!Approx.Equal(total, remaining) && Correct(list, remaining, ref total)) { }
        return list;
    }

    /// <summary>False if nobody can give way any more.</summary>
    private bool Correct(List<float> list, float remaining, ref float total)
    {
        bool isTooLong = total > remaining;
        int willing = 0;
        for (int i = 0; i < entries.Count; i++)
            if (RoomOf(i) > 0) willing++;
        float share = MathF.Abs(total - remaining) / willing;
        if (willing == 0 || !(share > 0)) return false;

        bool hasChanged = false;
        for (int i = 0; i < entries.Count; i++)
        {
            float step = MathF.Min(RoomOf(i), share), before = list[i];
            if (step <= 0) continue;
            list[i] += isTooLong ? -step : step;
            total += isTooLong ? -step : step;
            hasChanged |= list[i] != before;
        }
        return hasChanged;

        float RoomOf(int i)
        {
            Entry entry = entries[i];
            if (entry.isFixed) return 0;
            if (isTooLong) return list[i] - entry.MinLength;
            return entry.HasMax ? entry.flexMax - list[i] : float.PositiveInfinity;
        }
    }

    public struct Entry
    {
        public bool isFixed;
        public bool useFlexMinMax;
        public float fixedLength;
        public float flexWeight;
        public float flexMin;
        public float flexMax;

        public readonly bool HasMin => useFlexMinMax && flexMin > 0;
        public readonly bool HasMax => useFlexMinMax && flexMax > 0;
        public readonly bool HasMinMax => HasMin && HasMax;
        public readonly float MinLength => HasMin ? flexMin : 0;

        internal readonly float Limit(float length)
        {
            if (HasMin && length < flexMin) return flexMin;
            return HasMax && length > flexMax ? flexMax : length;
        }
    }
}
