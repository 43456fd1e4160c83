namespace Brindle.Toolkit;

/// <summary>Counts the steps of a mission.</summary>
public sealed class BWK_Mission : Component
{
    /// <summary>How many steps complete it.</summary>
    public int MissionNumber;
    public EventList MissionCompleted, MissionIncreased, MissionDecreased;

    /// <summary>Nothing counts meanwhile.</summary>
    public bool MissionsCancel;

    public bool MissionCompletedOk { get; private set; }
    public int MissionIncreaserNum { get; private set; }

    public void MissionIncrease()
    {
        if (MissionsCancel) return;
        MissionIncreaserNum++;
        MissionIncreased.Raise();
        if (MissionIncreaserNum == MissionNumber) MissionComp();
    }

    /// <summary>Takes a step back, until it is completed.</summary>
    public void MissionDecrease()
    {
        if (MissionCompletedOk || MissionsCancel) return;
        MissionIncreaserNum--;
        MissionDecreased.Raise();
    }

    /// <summary>Completes it, whatever was counted.</summary>
    public void MissionComp()
    {
        MissionCompleted.Raise();
        MissionCompletedOk = true;
    }

    /// <summary>Begins anew if it isn't completed.</summary>
    public void CheckMissionCompleteOrNot()
    {
        if (MissionIncreaserNum < MissionNumber) ResetMission();
    }

    public void ResetMission() => (MissionCompletedOk, MissionIncreaserNum) = (false, 0);
    public void ResetFunc() => ResetMission();
    public void CancelMissionScript() => MissionsCancel = true;
    public void ActivateAgainMissionScript() => MissionsCancel = false;
}
