/*
 * Links slots into sequences for unlocking and for navigation. Setup copies the sequences, gives
 * each slot of an unlock sequence its prerequisite and each slot of a navigation sequence its
 * neighbours; Teardown withdraws both and disposes the conditions it made. Such a condition
 * follows whatever machine stands at one slot and looks again when the machine, its unlocking or
 * its income level changes. Questions about neighbours and common sequences are answered from the
 * copies, which stay filled after Teardown until the next Setup.
 */
using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

/// <summary>
/// Places in order. In unlock sequences the next place opens when the machine before it has come far enough; along navigation sequences the
/// player goes from sheet to sheet.
/// </summary>
public sealed class MachineSlotSequencesManager
{
    /// <summary>
    /// Owned here: Setup adds one for each slot that has another before it in its unlock sequence,
    /// and Teardown disposes them.
    /// </summary>
    private readonly List<Bool_IsSlotMachineCashIncomeLevelExceededThreshold> _opened = [];
    private IMachineSlot[][] _unlockSequences = [], _navigationSequences = [];

    /// <param name="levelThatOpensNext">The income level, as players count it.</param>
    public void Setup(
        IEnumerable<IEnumerable<IMachineSlot>> unlockSequences, IEnumerable<IEnumerable<IMachineSlot>> navigationSequences, int levelThatOpensNext)
    {
        // Copied to arrays, so that Teardown goes through the same slots even if the given lists
        // have changed since.
        _unlockSequences = [.. unlockSequences.Select(static sequence => sequence.ToArray())];
        _navigationSequences = [.. navigationSequences.Select(static sequence => sequence.ToArray())];
        foreach (IMachineSlot[] sequence in _unlockSequences)
        {
            for (int i = 0; i < sequence.Length; i++)
            {
                if (i > 0) _opened.Add(new(sequence[i - 1], levelThatOpensNext));
                // For slots A, B and C, A gets the constant True, B the condition on A, and C the
                // condition on B; the last entry is the one just added. A slot in two sequences
                // keeps the prerequisite of the later one.
                sequence[i].UnlockModule.SetUnlockPrerequisite(i > 0 ? _opened[^1] : ConstantBool.True);
            }
        }
        // ElementAtOrDefault gives null for -1 and past the end, so the first slot has no previous
        // one and the last no next.
        foreach (IMachineSlot[] sequence in _navigationSequences)
            for (int i = 0; i < sequence.Length; i++)
                sequence[i].AssociationModule.SetNavigationSlots(sequence.ElementAtOrDefault(i - 1), sequence.ElementAtOrDefault(i + 1));
    }

    public void Teardown()
    {
        // The slots let go of the conditions before these are disposed below.
        foreach (IMachineSlot slot in _unlockSequences.SelectMany(static sequence => sequence)) slot.UnlockModule.SetUnlockPrerequisite(null);
        foreach (IMachineSlot slot in _navigationSequences.SelectMany(static sequence => sequence)) slot.AssociationModule.SetNavigationSlots(null, null);
        foreach (Bool_IsSlotMachineCashIncomeLevelExceededThreshold opened in _opened) opened.Dispose();
        _opened.Clear();
    }

    public IMachineSlot? FindNextUnlockSlot(IMachineSlot currentSlot) => FindNeighbour(currentSlot, 1);

    public IMachineSlot? FindPreviousUnlockSlot(IMachineSlot currentSlot) => FindNeighbour(currentSlot, -1);

    public bool IsInSameNavigationSequence(IMachineSlot from, IMachineSlot to) => AreTogether(_navigationSequences, from, to);

    public bool IsInSameUnlockSequence(IMachineSlot from, IMachineSlot to) => AreTogether(_unlockSequences, from, to);

    /// <summary>
    /// Takes the first neighbour found among the sequences that hold the slot. In A, B, C a step of
    /// 1 leads from B to C, and from C to null; a slot in no sequence also gives null.
    /// </summary>
    private IMachineSlot? FindNeighbour(IMachineSlot slot, int step) => _unlockSequences
        .Select(sequence => Array.IndexOf(sequence, slot) is var index and >= 0 ? sequence.ElementAtOrDefault(index + step) : null)
        .FirstOrDefault(static neighbour => neighbour != null);

    /// <summary>
    /// Compares the arrays themselves, not their contents. A slot found in none gives false, even
    /// against itself.
    /// </summary>
    private static bool AreTogether(IMachineSlot[][] sequences, IMachineSlot from, IMachineSlot to) =>
        Array.FindLast(sequences, sequence => sequence.Contains(from)) is { } last && last == Array.FindLast(sequences, sequence => sequence.Contains(to));

    /// <summary>The machine at a place has reached a level.</summary>
    private sealed class Bool_IsSlotMachineCashIncomeLevelExceededThreshold : StoredBool
    {
        private readonly Listening _toPlace = new(), _toMachine = new();
        private readonly IMachineSlotAssociationModule _place;
        private readonly int _threshold;

        public Bool_IsSlotMachineCashIncomeLevelExceededThreshold(IMachineSlot slot, int threshold)
        {
            (_place, _threshold) = (slot.AssociationModule, threshold);
            _toPlace.Begin(_place.OnMachineChanged, FollowMachine);
            FollowMachine();
        }

        public override void Dispose()
        {
            _toPlace.End();
            _toMachine.End();
        }

        private void FollowMachine()
        {
            // Without this, a machine that has left the place would still trigger Read.
            _toMachine.End();
            _toMachine.Begin(_place.Machine?.UnlockModule.IsUnlocked, Read);
            _toMachine.Begin(_place.Machine?.UpgradeModule.CashIncomeUpgradable.OnCurrentLevelChanged, Read);
            // Sets the value at once, as the new machine may already be far enough and raise no
            // event.
            Read();
        }

        private void Read() => Store(_place.Machine is { UnlockModule.IsUnlocked.Value: true } machine
            && machine.UpgradeModule.CashIncomeUpgradable.CurrentLevel >= _threshold);
    }
}
