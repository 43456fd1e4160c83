namespace Brindle;

/// <summary>A value that may turn out to be wrong only in use, and so keeps where it was written.</summary>
interface IWritten
{
    Data? Written { set; }
}
